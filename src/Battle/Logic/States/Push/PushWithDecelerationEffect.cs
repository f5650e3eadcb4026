namespace KelGameLogic;

/// <summary>A push away from where the hit came from, slower and slower until it stops.</summary>
public sealed class PushWithDecelerationEffectData : PushEffectData<PushWithDecelerationEffect>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>Units per second in the first step.</summary>
    [StorageKey("push_spd")] public FInt PushSpeed { get; init; }

    /// <summary>Applied to the unit when the push is over.</summary>
    [StorageKey("follow_up_effect")] public SkillEffectData? FollowUp { get; init; }

    public uint DurationSteps => GameLogicFacade.ToOneOrMoreSteps(Duration);

    public override IEnumerable<BaseActionData> Children => FollowUp == null ? [] : [FollowUp];

    protected override void Push(GameState state, UnitState target, in ActionContext context)
    {
        if (state.Find(context.SourceId) is not { } source) return;
        var push = Create(state, target.Entity, context, state.Tag);
        push.Direction = (source.Position.Start - target.Position.Start).Normalized;
        Begin(push, target, state);
    }
}

public sealed partial class PushWithDecelerationEffect : PushEffect
{
    [Dump("startProgress")] FInt StartProgress => Progress.Start;
    [Dump("endProgress")] FInt EndProgress => Progress.End;

    /// <summary>From the unit to where the hit came from. The unit faces it while it slides the other way.</summary>
    [Dump("direction")] public FVector Direction { get; set; }

    public new PushWithDecelerationEffectData Data => (PushWithDecelerationEffectData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        uint duration = Data.DurationSteps, age = state.Tag - StartStep;
        Progress.Start = (FInt)age / duration;
        Progress.End = (FInt)(age + 1) / duration;
        if (age >= duration)
        {
            ApplyToOwner(Data.FollowUp, state);
            return ResumeOrDefault(state);
        }
        var unit = FindPushed(state);
        var speed = FInt.Lerp(Data.PushSpeed, FInt.Zero, Progress.Start);
        unit.MoveTo(unit.Position.End - Direction * GameLogicFacade.PerStep(speed), Direction);
        return this;
    }
}
