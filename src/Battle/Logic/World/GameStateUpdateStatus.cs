namespace KelGameLogic;

/// <summary>How far the computation of a step has come. It decides when a new object joins.</summary>
public enum GameStateUpdateStatus
{
    /// <summary>Commands are being executed.</summary>
    NONE,
    UPDATING_SNAPSHOT,
    UPDATING_STATUS,
    UPDATING_COMPLETE,
}
