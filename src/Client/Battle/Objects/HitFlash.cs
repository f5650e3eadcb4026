namespace Vorsk.Client;

/// <summary>What a figure does when it is struck: it turns white for a moment and swells.</summary>
sealed class HitFlash(Figure figure)
{
    const float FlashStrength = 0.5f, FlashSeconds = 0.3f, Swelling = 0.07f, SwellSeconds = 0.05f;
    float left;

    public void Begin() => left = FlashSeconds;

    public void Clear()
    {
        left = 0;
        Show();
    }

    public void Advance(float seconds)
    {
        if (left <= 0) return;
        left = Math.Max(left - seconds, 0);
        Show();
    }

    void Show()
    {
        figure.Highlight = FlashStrength * left / FlashSeconds;
        figure.Swell = FlashSeconds - left < SwellSeconds && left > 0 ? 1 + Swelling : 1;
    }
}
