namespace KelGameLogic;

/// <summary>A projectile that may come back to creeps it has hit before.</summary>
public sealed class RicochetStateData : BouncingStateData
{
    [StorageKey("target_choice")] public BounceChoice TargetChoice { get; init; }

    /// <summary>For the target of a projectile that hits only once.</summary>
    [StorageKey("bounce_setup")] public SkillSetupData? SingleBounceSetup { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(SingleBounceSetup)];

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<RicochetState>(startStep, owner, context, isFirstState);
}

/// <summary>Which creep is next. Any other number is none.</summary>
public enum BounceChoice
{
    Nearest = 0,

    /// <summary>The nearest that was not hit yet; after that the one hit least, of these the one hit first.</summary>
    LeastHit = 1,
}

public sealed partial class RicochetState : BouncingState<RicochetStateData>
{
    /// <summary>How often each creep was chosen, in the order of their first time.</summary>
    [Dump("BouncesSaved")] readonly StepList<BounceCount> counts = new();

    protected override uint ChooseTarget(EntityState centre, GameState state)
    {
        var creeps = FindCreeps(centre, state);
        if (creeps.IsEmpty) return 0;
        uint chosen = Data.TargetChoice switch
        {
            BounceChoice.Nearest => creeps[0].Id,
            BounceChoice.LeastHit => FindNew(creeps) ?? FindLeastHit(),
            _ => 0,
        };
        if (chosen != 0) Count(chosen);
        return chosen;
    }

    /// <summary>The flight begins with the next step.</summary>
    protected override StateInstance Begin(GameState state) => this;

    protected override void FinishBounces(EntityState last, GameState state)
    {
        if (Bounces == 1) Data.SingleBounceSetup?.ApplyEffects(state, new(state, Context, TargetId, last.Position.Start));
    }

    uint? FindNew(ReadOnlySpan<UnitEntity> creeps)
    {
        foreach (var creep in creeps)
            if (IndexOf(creep.Id) < 0) return creep.Id;
        return null;
    }

    /// <summary>It may have gone meanwhile; then the projectile comes back.</summary>
    uint FindLeastHit()
    {
        var least = counts[0];
        foreach (var count in counts)
            if (count.Times < least.Times) least = count;
        return least.CreepId;
    }

    void Count(uint creepId)
    {
        int index = IndexOf(creepId);
        if (index < 0) counts.Add(new(creepId, 1));
        else counts[index] = new(creepId, counts[index].Times + 1);
    }

    int IndexOf(uint creepId)
    {
        for (int i = 0; i < counts.Count; i++)
            if (counts[i].CreepId == creepId) return i;
        return -1;
    }
}

readonly partial record struct BounceCount([property: Dump("key")] uint CreepId, [property: Dump("value")] uint Times);
