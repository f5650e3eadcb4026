using KelGameLogic;

namespace Vorsk.Client;

/// <summary>How much of a state is over at a frame, from 0 to 1.</summary>
static class StepProgress
{
    public static float Of(StateInstance? running, uint tag, float fraction) => running switch
    {
        CustomFrameCastState cast => Of(cast.StartStep, cast.Length, tag, fraction),
        CastState cast => Between(cast.Progress, fraction),
        MoveFacingDirectionState move => Between(move.Progress, fraction),
        PushEffect push => Between(push.Progress, fraction),
        SpeedCustomFrameMoveState roll => roll.Progress.ToFloat(),
        _ when StepsOf(running) is var steps and > 0 => Of(running!.StartStep, steps, tag, fraction),
        _ => 0,
    };

    /// <param name="steps">The length of something that began in the start step.</param>
    public static float Of(uint startStep, uint steps, uint tag, float fraction)
    {
        float age = tag < startStep ? 0 : tag - startStep + fraction;
        return Math.Clamp(age / Math.Max(steps, 1), 0, 1);
    }

    /// <returns>Seconds until a state is over; without end for one whose time nobody knows.</returns>
    public static float SecondsLeft(StateInstance? running, uint tag, float fraction) => StepsOf(running) is var steps and > 0
        ? (1 - Of(running!.StartStep, steps, tag, fraction)) * steps * ClientManager.TimeStepDuration : float.PositiveInfinity;

    static float Between(in TrackedValue<FInt> progress, float fraction) =>
        Math.Clamp(float.Lerp(progress.Start.ToFloat(), progress.End.ToFloat(), fraction), 0, 1);

    /// <summary>The length of a state that lasts for a fixed time; 0 for others.</summary>
    static uint StepsOf(StateInstance? running) => running switch
    {
        DirectionMoveState dash => dash.DurationSteps,
        MoveWithFixTimeState leap => leap.Data.DurationSteps,
        ToAndFroMovementState run => run.Data.DurationSteps,
        Figure8MovementState run => run.Data.DurationSteps,
        MoveAroundState run => run.Data.DurationSteps,
        TeleportState teleport => teleport.Data.DurationSteps,
        HammerIdleState idle => idle.Data.DurationSteps,
        ProjectileIdleState idle => idle.Data.DurationStepsForLevel(idle.Context.LevelIndex),
        OvertimeCollideState trap => trap.Data.DurationSteps,
        StunState stun => stun.Duration,
        _ => 0,
    };
}
