namespace Vorsk.Client;

/// <summary>A part of a chapter that is pressed as one: a talk, or five missions on their way.</summary>
[Needs(typeof(Button))]
public sealed class ChapterPanel : InterfaceComponent
{
    const float GrowWait = 0.4f, GrowSeconds = 0.8f;

    readonly List<StageController> stages = [];
    StoryPanel? panel;

    /// <summary>The name of the mission that a press starts.</summary>
    [Child(Optional = true)] readonly Label? chapterTitle = null;

    /// <summary>The hero's shards that the last mission gives.</summary>
    [Child("ShardImage", Optional = true)] readonly SceneObject? shard = null;
    [Child("ShardImage/Mask/Image", Optional = true)] readonly Image? shardPicture = null;
    [Child("ShardImage/ShardNum", Optional = true)] readonly Label? shardNum = null;

    /// <summary>Tells what is still to be done before a closed talk opens.</summary>
    [Child(Optional = true)] readonly Label? need = null;

    /// <summary>Shown while the talk can be heard, and while it can't.</summary>
    [Child(Optional = true)] readonly SceneObject? open = null;
    [Child(Optional = true)] readonly SceneObject? closed = null;

    /// <summary>Marks what can be heard again, or which of the missions can be fought again.</summary>
    [Child(Optional = true)] readonly SceneObject? again = null;

    /// <summary>The way up to the next mission.</summary>
    [Child(Optional = true)] readonly Image? way = null;

    public Sprite? Plain { get; set; }

    /// <summary>Of the part in which the player goes on.</summary>
    public Sprite? Lit { get; set; }

    /// <summary>A difficulty may lack its talks.</summary>
    public void Show(StoryPanel? shown)
    {
        panel = shown;
        Object.ActiveSelf = shown is not null;
        if (shown is null) return;
        Get<Image>()!.Sprite = shown.State == PanelState.UnderWay ? Lit : Plain;
        Get<Button>()!.Interactable = shown.State != PanelState.Closed;
        chapterTitle?.Key = shown.Title;
        open?.ActiveSelf = shown.State != PanelState.Closed;
        closed?.ActiveSelf = shown.State == PanelState.Closed;
        again?.ActiveSelf = shown.State == PanelState.Done;
        need?.Object.ActiveSelf = shown.State == PanelState.Closed;
        for (int i = 0; i < stages.Count; i++) stages[i].Show(shown.Steps[i]);
        if (shown.Steps is [.., var last])
        {
            ShowShards(last);
            way?.FillAmount = Reached(shown);
        }
    }

    /// <summary>The way to a mission that has just opened grows before the player's eyes.</summary>
    public void Grow()
    {
        if (panel is not { State: PanelState.UnderWay } || way is null) return;
        float now = Reached(panel), before = Math.Max(0, now - 1f / (panel.Steps.Count - 1));
        way.FillAmount = before;
        Object.Tween(before, now, GrowSeconds, amount => way.FillAmount = amount).With(Ease.InOutCubic)
            .After(GrowWait).Unscaled();
    }

    /// <summary>How far its way is open.</summary>
    static float Reached(StoryPanel shown) =>
        Math.Max(0, shown.Steps.Count(static step => step.State != PanelState.Closed) - 1) / (shown.Steps.Count - 1f);

    protected override void Created()
    {
        Object.GetAll(stages);
        need?.Text = LocalizationManager.Instance.GetString("#WORLD_CLEAR_FIRST", StoryProgress.MissionsPerChapter);
        Get<Button>()!.Clicked += () =>
        {
            if (panel is not null) GetInParents<WorldSelectUI>()!.OnWorldProgressionClicked(panel);
        };
    }

    void ShowShards(StoryStep mission)
    {
        shard?.ActiveSelf = mission.Shards is not null;
        if (mission.Shards is not var (item, limit) || shardPicture is null) return;
        UITextureManager.Instance.SetInventorySprite(shardPicture, $"{item}");
        shardNum!.Text = $"{mission.ShardsLeft}/{limit}";
    }
}
