namespace Vorsk.Client;

/// <summary>The heroes hang their heads.</summary>
public sealed class DefeatAnimationHandler : BattleEndHandler;
