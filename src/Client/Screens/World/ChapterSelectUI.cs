namespace Vorsk.Client;

/// <summary>Chapters of which one unfolds while the others make room for it.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class ChapterSelectUI : Component
{
    const string Expand = "PanelExpand", Collapse = "PanelCollapse";

    Stage[] stages = [];

    public List<Animator> ChapterPanels { get; set; } = [];

    enum Stage { Neutral, Collapsed, Expanded }

    public void OnChapterClicked(int chapter)
    {
        for (int i = 0; i < ChapterPanels.Count; i++)
        {
            (string clip, bool isForward) = stages[i] switch
            {
                Stage.Neutral => (i == chapter ? Expand : Collapse, true),
                Stage.Collapsed => (Collapse, false),
                _ => (Expand, false),
            };
            stages[i] = !isForward ? Stage.Neutral : i == chapter ? Stage.Expanded : Stage.Collapsed;
            ChapterPanels[i].Speed = isForward ? 1 : -1;
            ChapterPanels[i].Play(clip, time: isForward ? 0 : 1);
        }
    }

    protected override void Created()
    {
        stages = new Stage[ChapterPanels.Count];
        foreach (var panel in ChapterPanels) panel.Speed = 0;
    }
}
