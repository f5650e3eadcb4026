namespace Vorsk.Client;

/// <summary>A chapter on the map, with its picture and the four parts that can be pressed.</summary>
public sealed class ZoneProgression : InterfaceComponent
{
    [Child("WorldPic")] readonly Image picture = null!;
    [Child] readonly Label zoneTitle = null!;
    [Child("Stars/Text")] readonly Label stars = null!;
    [Child("Stars/Icon")] readonly Image starIcon = null!;

    // Named as the map has always had them.
    [Child] readonly ChapterPanel panel1 = null!;
    [Child] readonly ChapterPanel panel2 = null!;
    [Child] readonly ChapterPanel panel3 = null!;
    [Child] readonly ChapterPanel panel4 = null!;

    public Sprite? OpenSign { get; set; }
    public Sprite? ClosedSign { get; set; }

    public void Show(ChapterProgress chapter, int world)
    {
        int number = (world - 1) * StoryProgress.ChaptersPerWorld + chapter.Index + 1;
        picture.Sprite = UITextureManager.Instance.GetWorldSprite($"w{world}z{chapter.Index + 1}BG");
        picture.Grey = chapter.IsClosed;
        zoneTitle.Key = $"#chapter_name_{number}";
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
}
