namespace Vorsk.Client;

/// <summary>The player's combo: its hits, and a bar that drains until the next one is due.</summary>
public sealed class ComboCounterUIHandler : Component
{
    const float HideTime = 0.15f;

    /// <summary>Bar and fading go in steps that can just be seen, since each one is drawn anew.</summary>
    const float Steps = 60, FadeSteps = 12;

    [Child] readonly NumberLabel hitText = null!;
    [Child] readonly Image timeLeft = null!;
    uint shownHits;

    /// <summary>The part of the time in which the counter fades in, and the point from which it fades out.</summary>
    public float AppearPercentage { get; set; } = 0.15f;
    public float DisappearPercentage { get; set; } = 0.8f;

    /// <param name="percent">How much of the time for the next hit has passed.</param>
    public void SetComboHit(uint value, float percent)
    {
        Object.StopTweens();
        Get<CanvasGroup>()!.Alpha = MathF.Round(AlphaAt(percent) * FadeSteps) / FadeSteps;
        timeLeft.FillAmount = MathF.Ceiling((1 - percent) * Steps) / Steps;
        if (value == shownHits) return;
        shownHits = value;
        hitText.Show(value);
        hitText.Get<Animator>()?.Play("Hit", time: 0);
    }

    public void Hide()
    {
        var group = Get<CanvasGroup>()!;
        if (group.Alpha > 0 && !Object.IsTweening()) group.FadeTo(0, HideTime);
    }

    float AlphaAt(float percent)
    {
        float appear = Math.Clamp(AppearPercentage, 0, 1), disappear = Math.Clamp(DisappearPercentage, appear, 1);
        return percent < appear ? percent / appear : percent > disappear ? (1 - percent) / (1 - disappear) : 1;
    }
}
