namespace KelGameLogic;

/// <summary>Marks a record tree by its class alone.</summary>
public sealed class StatusEffectData : BaseActionData;
