namespace KelGameLogic;

/// <summary>What a unit passes through for a time. The latest setting replaces all earlier ones.</summary>
public sealed partial class CollisionOverrideList : StateItem
{
    [Dump("collisionFlag")] TrackedValue<CollisionFlags> flags;
    [Dump("latestStartTag")] uint startStep;
    [Dump("durationInTag")] uint durationSteps;

    /// <summary>As the step began: a setting counts from the next step on.</summary>
    public CollisionFlags Flags => flags.Start;

    public void SetOverride(CollisionFlags value, uint start, uint duration)
    {
        flags.End = value;
        startStep = start;
        durationSteps = duration;
    }

    public void Advance(GameState state)
    {
        if (startStep + durationSteps < state.Tag) flags.End = CollisionFlags.None;
    }
}
