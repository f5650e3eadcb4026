namespace Vorsk.Engine;

/// <summary>How a motion goes from its start to its end.</summary>
public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InSine, OutSine, InOutSine,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBounce, OutBounce, InOutBounce,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    /// <summary>Swings past the end and settles there.</summary>
    Spring,
    /// <summary>Swings about the start with falling strength and ends there.</summary>
    Punch,
    /// <summary>Trembles about the start with even strength and ends there.</summary>
    Shake,
    /// <summary>Stays at the start and jumps to the end at the last moment.</summary>
    Hold,
}

public static class Easing
{
    const float Overshoot = 1.70158f;

    /// <summary>The way covered (mostly 0 to 1) at a time from 0 to 1.</summary>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return ease is Ease.Punch or Ease.Shake ? 0 : 1;
        if (ease == Ease.Linear) return t;
        if (ease >= Ease.Spring) return Special(ease, t);
        // Each kind is defined once, speeding up; its other two forms mirror that.
        int kind = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(kind, t),
            1 => 1 - In(kind, 1 - t),
            _ => t < 0.5f ? In(kind, 2 * t) / 2 : 1 - In(kind, 2 - 2 * t) / 2,
        };
    }

    static float In(int kind, float t) => kind switch
    {
        0 => t * t,
        1 => t * t * t,
        2 => t * t * t * t,
        3 => t * t * t * t * t,
        4 => 1 - MathF.Cos(t * MathF.PI / 2),
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => 1 - Bounce(1 - t),
        8 => t * t * ((Overshoot + 1) * t - Overshoot),
        _ => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
    };

    static float Bounce(float t)
    {
        const float Strength = 7.5625f, Width = 2.75f;
        if (t < 1 / Width) return Strength * t * t;
        float middle = t < 2 / Width ? 1.5f : t < 2.5f / Width ? 2.25f : 2.625f;
        float low = t < 2 / Width ? 0.75f : t < 2.5f / Width ? 0.9375f : 0.984375f;
        t -= middle / Width;
        return Strength * t * t + low;
    }

    static float Special(Ease ease, float t) => ease switch
    {
        Ease.Spring => (MathF.Sin(t * MathF.PI * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f) + t) * (1 + 1.2f * (1 - t)),
        Ease.Punch => MathF.Pow(2, -10 * t) * MathF.Sin(t * MathF.Tau / 0.3f),
        Ease.Shake => MathF.Sin(t * MathF.Tau * 7) * MathF.Min(1, 5 * (1 - t)),
        _ => 0,
    };
}
