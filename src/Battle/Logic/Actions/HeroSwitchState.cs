namespace KelGameLogic;

/// <summary>A hero enters or leaves the field. Nothing can cut it short.</summary>
public abstract class HeroSwitchStateData : CastStateData
{
    public override ObjectStateType StateType { get => ObjectStateType.UNBREAKABLE_CASTING; init { } }
    public override bool IsFollowedByAutoAttack { get => false; init { } }
    public override bool TracksTarget { get => false; init { } }

    public uint DurationSteps => GameLogicFacade.ToOneOrMoreSteps(Duration);
}

public sealed class HeroSwitchInStateData : HeroSwitchStateData
{
    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<HeroSwitchInState>(startStep, owner, context, isFirstState);
}

public sealed class HeroSwitchOutStateData : HeroSwitchStateData
{
    /// <summary>Always the bench.</summary>
    public override ActionStateData? NextState { get => null; init { } }

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<HeroSwitchOutState>(startStep, owner, context, isFirstState);
}

/// <summary>Meanwhile the hero touches nothing and can't be hit by touch.</summary>
public abstract partial class HeroSwitchState : CastState
{
    const CollisionFlags Untouchable = CollisionFlags.Grid | CollisionFlags.Models | CollisionFlags.SelfCollide;

    public new HeroSwitchStateData Data => (HeroSwitchStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        uint duration = Data.DurationSteps, step = state.Tag - StartStep;
        if (step == 0)
        {
            Enter(state);
            state.Find<HeroState>(Owner.Id)?.CollisionOverride.SetOverride(Untouchable, StartStep, duration);
        }
        Progress.Start = (FInt)step / duration;
        Progress.End = (FInt)(step + 1) / duration;
        Place(state.Find(Owner.Id)!);
        if (step + 1 < duration) return this;
        End(state);
        return StateAfterEnd(state);
    }

    protected virtual void Place(EntityState hero) { }
}

/// <summary>The hero stands where it enters.</summary>
public sealed partial class HeroSwitchInState : HeroSwitchState
{
    protected override void Place(EntityState hero) => hero.MoveTo(Context.TargetPosition);
}

public sealed partial class HeroSwitchOutState : HeroSwitchState
{
    public override StateInstance? StateAfterEnd(GameState state)
    {
        if (Owner is not HeroEntity hero) return base.StateAfterEnd(state);
        var bench = state.Pool.Take<HeroBenchState>();
        bench.Init(state.Tag + 1, hero, withCooldown: true);
        return bench;
    }
}
