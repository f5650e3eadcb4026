namespace KelGameLogic;

/// <summary>
/// Pushes a unit away from another one, slower and slower, while it goes on with what it does. It may also slow it.
/// </summary>
public sealed class PushbackNoInterruptEffectData : MoveSpeedModifierEffectData
{
    public PushbackNoInterruptEffectData() => IsDebuff = true;

    /// <summary>Units per second in the first step.</summary>
    [StorageKey("push_spd")] public FInt PushSpeed { get; init; }

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find<UnitState>(context.SourceId) is not { } source || state.Find<UnitState>(context.TargetId) is not { } target
            || !Affects(target, context.LevelIndex)) return;
        var push = state.Pool.Take<PushbackNoInterruptEffect>();
        push.Init(state, target.Entity, context, this, UnitStat.MoveSpeedModifier);
        push.Direction = (source.Position.Start - target.Position.Start).Normalized;
        target.Stats.Add(state, UnitStat.MoveSpeedModifier, push);
    }
}

public sealed partial class PushbackNoInterruptEffect : StatEffect
{
    /// <summary>From the unit to the one that pushes it. The unit faces it.</summary>
    public FVector Direction { get; set; }

    /// <summary>The share of the time that has passed.</summary>
    public TrackedValue<FInt> Progress;

    public override void Next(GameState state)
    {
        base.Next(state);
        if (Ended) return;
        uint age = state.Tag - StartStep;
        Progress.Start = (FInt)age / Duration;
        Progress.End = (FInt)(age + 1) / Duration;
        var speed = FInt.Lerp(((PushbackNoInterruptEffectData)Data).PushSpeed, FInt.Zero, Progress.Start);
        var unit = state.Find<UnitState>(Owner.Id)!;
        unit.CancelAvoidance();
        unit.MoveTo(unit.Position.End - Direction * GameLogicFacade.PerStep(speed), Direction);
    }
}
