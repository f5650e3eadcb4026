namespace KelGameLogic;

/// <summary>Marks a record tree by its class alone.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class StatusEffectData : BaseActionData;
