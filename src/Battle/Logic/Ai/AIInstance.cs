namespace KelGameLogic;

/// <summary>The running AI of a unit or of a level.</summary>
public partial class AIInstance : StateItem;
