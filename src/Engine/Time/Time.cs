namespace Vorsk.Engine;

/// <summary>The clock of the current scene.</summary>
public static class Time
{
    static Clock Clock => Scene.Current.Clock;

    /// <inheritdoc cref="Clock.Delta"/>
    public static float Delta => Clock.Delta;
    public static float UnscaledDelta => Clock.UnscaledDelta;
    /// <inheritdoc cref="Clock.Now"/>
    public static double Now => Clock.Now;
    public static double UnscaledNow => Clock.UnscaledNow;
    public static float FixedStep => Clock.FixedStep;
    public static int Frame => Clock.Frame;
    public static float Scale { get => Clock.Scale; set => Clock.Scale = value; }
}
