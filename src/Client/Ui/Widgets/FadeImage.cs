namespace Vorsk.Client;

/// <summary>An image that comes and goes again and again, and is seen only together with the battle's displays.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(SpriteSheetImage))]
public sealed class FadeImage : Component
{
    float timeElapsed;

    /// <summary>Seconds from one time to the next.</summary>
    public float FadeLoopSecs { get; set; } = 1;

    /// <summary>How much is seen of the image, over any length of time.</summary>
    public Curve? AlphaCurve { get; set; }

    public Color MyColor { get; set; } = Color.White;

    protected override void Update()
    {
        float alpha = 0;
        if (ClientManager.Instance?.Hud is { Running: true })
        {
            alpha = GameUtilities.GetCurveProgress(AlphaCurve, timeElapsed / FadeLoopSecs);
            timeElapsed = (timeElapsed > FadeLoopSecs ? 0 : timeElapsed) + Time.Delta;
        }
        Get<SpriteSheetImage>()!.Color = MyColor with { A = alpha };
    }
}
