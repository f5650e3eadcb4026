namespace KelGameLogic;

/// <summary>A projectile that hits every creep once at most, and whose return can mean something to whoever threw it.</summary>
public sealed class UniqueRicochetData : BouncingStateData
{
    /// <summary>On the way back, in units per second.</summary>
    [StorageKey("return_spd")] public FInt ReturnSpeed { get; init; }

    /// <summary>For the thrower who has the projectile back.</summary>
    [StorageKey("last_effect")] public SkillSetupData? ReturnSetup { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(ReturnSetup)];

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<UniqueRicochetState>(startStep, owner, context, isFirstState);
}

public sealed partial class UniqueRicochetState : BouncingState<UniqueRicochetData>
{
    [Dump("excludeList")] readonly StepList<UnitEntity> chosen = new();

    protected override FInt ReturnSpeedPerStep(GameState state) => GameLogicFacade.PerStep(AtPace(Data.ReturnSpeed, state));

    protected override uint ChooseTarget(EntityState centre, GameState state)
    {
        var creeps = FindCreeps(centre, state, chosen.Span);
        if (creeps.IsEmpty) return 0;
        chosen.Add(creeps[0]);
        return creeps[0].Id;
    }

    protected override StateInstance? Begin(GameState state) => Bounce(state);

    /// <summary>The record's next state is one for the thrower. On the bench nobody catches anything.</summary>
    protected override StateInstance? StateAfterReturn(UnitState thrower, GameState state)
    {
        if (!thrower.IsUnselected)
        {
            var context = new ActionContext(state, Context, thrower.Id, thrower.Position.Start);
            Data.ReturnSetup?.ApplyEffects(state, context);
            if (Data.NextState is { } next)
                thrower.OfferNext(next.CreateState(state.Tag + 1, thrower.Entity, context, isFirstState: false), state);
        }
        return base.StateAfterReturn(thrower, state);
    }
}
