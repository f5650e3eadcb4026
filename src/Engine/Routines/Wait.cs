namespace Vorsk.Engine;

/// <summary>Something a routine can yield to go on once it is done.</summary>
public interface IWaitable
{
    bool Done { get; }
}

/// <summary>Waits for routines to yield. They hold no state, so one can be kept and yielded again and again.</summary>
public abstract class Wait
{
    /// <summary>Goes on in the next physics step, after the hooks of that step.</summary>
    public static Wait PhysicsStep { get; } = new PhysicsWait();

    /// <summary>Waits in scaled time.</summary>
    public static Wait Seconds(float seconds) => new ScaledWait(seconds);
    public static Wait UnscaledSeconds(float seconds) => new UnscaledWait(seconds);
    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);

    internal virtual double Now(Clock clock) => 0;
    internal abstract bool IsOver(Clock clock, double began);

    sealed class PhysicsWait : Wait
    {
        internal override double Now(Clock clock) => clock.PhysicsSteps;
        internal override bool IsOver(Clock clock, double began) => clock.PhysicsSteps > began;
    }

    sealed class ScaledWait(float seconds) : Wait
    {
        internal override double Now(Clock clock) => clock.Now;
        internal override bool IsOver(Clock clock, double began) => clock.Now - began >= seconds;
    }

    sealed class UnscaledWait(float seconds) : Wait
    {
        internal override double Now(Clock clock) => clock.UnscaledNow;
        internal override bool IsOver(Clock clock, double began) => clock.UnscaledNow - began >= seconds;
    }

    sealed class ConditionWait(Func<bool> condition) : Wait
    {
        internal override bool IsOver(Clock clock, double began) => condition();
    }
}
