namespace Vorsk.Client;

/// <summary>A chapter on the map, with its picture and the four parts that can be pressed.</summary>
public sealed class ZoneProgression : InterfaceComponent
{
    [Child("WorldPic")] readonly Image picture = null!;
    [Child] readonly Label zoneTitle = null!;
    [Child("Stars")] readonly SceneObject starCount = null!;
    [Child("Stars/Text")] readonly Label stars = null!;
    [Child("Stars/Icon")] readonly Image starIcon = null!;

    /// <summary>They lead to the chapters beside it.</summary>
    [Child("Above/Text")] readonly Label above = null!;
    [Child("Below/Text")] readonly Label below = null!;
    int index;

    // Named as the map has always had them.
    [Child] readonly ChapterPanel panel1 = null!;
    [Child] readonly ChapterPanel panel2 = null!;
    [Child] readonly ChapterPanel panel3 = null!;
    [Child] readonly ChapterPanel panel4 = null!;

    public Sprite? OpenSign { get; set; }
    public Sprite? ClosedSign { get; set; }

    /// <summary>Nobody knows yet how far the player has come.</summary>
    /// <param name="chapter">From 0 in its world.</param>
    public void ShowLand(int chapter, int world)
    {
        index = chapter;
        picture.Sprite = UITextureManager.Instance.GetWorldSprite($"w{world}z{chapter + 1}BG");
        zoneTitle.Key = TitleOf(chapter, world);
        ShowWay(above, chapter - 1, world);
        ShowWay(below, chapter + 1, world);
        starCount.ActiveSelf = false;
        foreach (var panel in new[] { panel1, panel2, panel3, panel4 }) panel.Show(null);
    }

    public void GoUp() => GetInParents<WorldProgressionPanel>()!.GlideTo(index - 1);
    public void GoDown() => GetInParents<WorldProgressionPanel>()!.GlideTo(index + 1);

    public void Show(ChapterProgress chapter, int world)
    {
        ShowLand(chapter.Index, world);
        picture.Grey = chapter.IsClosed;
        starCount.ActiveSelf = true;
        stars.Text = $"{chapter.Stars}/{ChapterProgress.MostStars}";
        starIcon.Sprite = chapter.IsClosed ? ClosedSign : OpenSign;
        panel1.Show(chapter.Prologue);
        panel2.Show(chapter.FirstHalf);
        panel3.Show(chapter.SecondHalf);
        panel4.Show(chapter.Epilogue);
    }

    /// <summary>Shows that a mission has opened.</summary>
    public void Grow()
    {
        panel2.Grow();
        panel3.Grow();
    }

    static void ShowWay(Label way, int chapter, int world)
    {
        way.Object.Parent!.ActiveSelf = chapter is >= 0 and < StoryProgress.ChaptersPerWorld;
        if (way.Object.Parent.ActiveSelf) way.Key = TitleOf(chapter, world);
    }

    static string TitleOf(int chapter, int world) =>
        $"#chapter_name_{(world - 1) * StoryProgress.ChaptersPerWorld + chapter + 1}";
}
