namespace KelGameLogic;

/// <summary>A move whose animation follows the way that is left, not the time.</summary>
public sealed class MoveWithSpeedCustomFrameStateData : MoveWithSpeedStateData
{
    /// <summary>The animation is over when so much of the way is left.</summary>
    [StorageKey("min_distance")] public FInt ProgressOffset { get; init; }

    /// <summary>The length of way over which it plays.</summary>
    [StorageKey("max_distance")] public FInt ProgressSpan { get; init; }

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<SpeedCustomFrameMoveState>(startStep, owner, context, isFirstState);
}

public sealed partial class SpeedCustomFrameMoveState : MoveWithSpeedState
{
    /// <summary>How far the animation is, from 0 to 1.</summary>
    [Dump("currentProgress")] public FInt Progress { get; private set; }

    public override StateInstance? Next(GameState state)
    {
        var next = base.Next(state);
        if (next == this) Progress = ProgressOf((MoveWithSpeedCustomFrameStateData)Data);
        return next;
    }

    FInt ProgressOf(MoveWithSpeedCustomFrameStateData data) =>
        data.ProgressSpan == 0 ? FInt.One : FInt.Max(FInt.Zero, 1 - (Distance - data.ProgressOffset) / data.ProgressSpan);
}
