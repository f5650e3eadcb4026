namespace KelGameLogic;

/// <summary>The sixteen numbers of a fighter that effects can change.</summary>
public sealed partial class UnitStats : StateItem;
