namespace Vorsk.Client;

/// <summary>A world of the map. It opens where the player goes on.</summary>
[Needs(typeof(ScrollView))]
public sealed class WorldProgressionPanel : InterfaceComponent, IEndDrag, IWheel
{
    /// <summary>The preference that says at which step of the story the player stands.</summary>
    internal const string Stored = "ProgressionValue";

    const float SlideSeconds = 0.32f;

    readonly List<ZoneProgression> zones = [];
    [Child] readonly ColumnLayout content = null!;
    bool isUpright;

    ScrollView Scroll => Get<ScrollView>()!;

    /// <summary>It is on its way in.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>Shows the land alone until the missions have come.</summary>
    /// <param name="world">From 1.</param>
    public void ShowLand(int world)
    {
        for (int i = 0; i < zones.Count; i++) zones[i].ShowLand(i, world);
    }

    /// <param name="world">From 1.</param>
    /// <param name="mayBeNews">The player saw the same part of the story last: whatever is open beyond that is new.</param>
    public void Show(StoryProgress progress, int world, bool mayBeNews)
    {
        var preferences = SingleInstances.Get<Preferences>();
        bool isNew = mayBeNews && progress.Value > preferences.GetInt(Stored, 1);
        preferences.Set(Stored, progress.Value);
        for (int i = 0; i < zones.Count; i++) zones[i].Show(progress.Chapters[i], world);
        if (isNew) zones[progress.CurrentChapter].Grow();
        ScrollTo(progress.CurrentChapter);
    }

    /// <summary>Takes the place of the world before, which leaves on the other side.</summary>
    /// <param name="way">1 comes from the right, -1 from the left.</param>
    public void ComeIn(WorldProgressionPanel old, int way)
    {
        float width = way * Rect.ParentRect!.Width;
        IsMoving = true;
        Slide(old, 0, -width).OnDone(old.Object.Destroy);
        Slide(this, width, 0).OnDone(() => IsMoving = false);
    }

    public void GlideTo(int chapter) =>
        Object.Tween(Scroll.NormalizedPosition.Y, PlaceOf(chapter), SlideSeconds, y => Scroll.NormalizedPosition = new(0, y))
            .With(Ease.InOutCubic).Unscaled();

    public void OnEndDrag(PointerEvent e) => Settle(e.Position.Y - e.PressPosition.Y);
    public void OnWheel(PointerEvent e) => Settle(-e.Wheel.Y);

    protected override void Created() => Object.GetAll(zones);

    /// <summary>A window that is laid down shows one chapter alone: the one that is nearest.</summary>
    protected override void LateUpdate()
    {
        if (isUpright == Interface.IsUpright) return;
        isUpright = Interface.IsUpright;
        float place = Scroll.NormalizedPosition.Y;
        if (!isUpright) ScrollTo(Enumerable.Range(0, zones.Count).MinBy(chapter => Math.Abs(PlaceOf(chapter) - place)));
    }

    /// <summary>So does one in which the player moves the map: by a tenth of a chapter he comes to the next.</summary>
    void Settle(float way)
    {
        float seen = (1 - Scroll.NormalizedPosition.Y) / (1 - PlaceOf(1));
        if (!isUpright) GlideTo((int)MathF.Round(seen + 0.4f * Math.Sign(way)));
    }

    static Tween Slide(WorldProgressionPanel page, float from, float to) =>
        page.Object.Tween(from, to, SlideSeconds, x => page.Rect.Shift = new(x, 0)).With(Ease.OutCubic).Unscaled();

    void ScrollTo(int chapter)
    {
        content.Rebuild();
        Scroll.NormalizedPosition = new(0, PlaceOf(chapter));
    }

    /// <summary>Where its upper rim is the window's.</summary>
    float PlaceOf(int chapter)
    {
        float above = zones[0].Rect.LocalPosition.Y - zones[chapter].Rect.LocalPosition.Y;
        return 1 - above / MathF.Max(1, content.Rect.Rect.Height - Rect.Rect.Height);
    }
}
