namespace Vorsk.Client;

/// <summary>Shows sprites one after the other, over and over, like a flip-book.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class AnimatedSprite : Component
{
    int current;

    public SpriteSheetImage? CurrentImage { get; set; }
    public List<SpriteSheetInfo> SpriteSheetInfoList { get; set; } = [];
    public float Fps { get; set; } = 30;

    protected override void Started() => this.Every(1 / Fps, ShowNext, first: 0);

    void ShowNext()
    {
        if (SpriteSheetInfoList.Count == 0) return;
        current = (current + 1) % SpriteSheetInfoList.Count;
        CurrentImage?.SetSprite(SpriteSheetInfoList[current]);
    }
}
