using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The map of the story: a world's chapters below each other, in one of three difficulties.</summary>
public sealed class WorldSelectUI : GameScreen
{
    const int Easiest = 1, Hardest = 3;

    [Child] readonly Label title = null!;
    [Child] readonly ToggleGroup difficulties = null!;
    [Child] readonly ToggleGroup worlds = null!;
    [Child] readonly SceneObject leftButton = null!;
    [Child] readonly SceneObject rightButton = null!;
    [Child] readonly Label dialogueText = null!;
    [Child] readonly SceneObject pages = null!;
    WorldProgressionPanel? page;
    int difficulty = Easiest, world;

    /// <summary>A world of the story, with its zones.</summary>
    public Template? TemplateWorldPage { get; set; }
    public Template? WorldDot { get; set; }

    static int MaxWorld => App.Tables.Of<WorldMaster>().Count(world => world.MissionType == MissionTypes.Story);

    /// <summary>Which way the worlds turn.</summary>
    public enum DIRECTION { RIGHT, LEFT }

    public void OnDirectionButtonClicked(DIRECTION direction)
    {
        if (page is { IsMoving: true } || Missions.Instance.Story(difficulty) is not { } list) return;
        int way = direction == DIRECTION.RIGHT ? 1 : -1;
        world = (world - 1 + way + MaxWorld) % MaxWorld + 1;
        ShowWorld(list, way, mayBeNews: false);
    }

    public void DialogueOption()
    {
        DialogueSwitch.IsOn = !DialogueSwitch.IsOn;
        ShowDialogueOption();
    }

    /// <summary>Opens one mission more, for those who try things out without a server.</summary>
    public void TestProgression()
    {
        if (UserData.ConnectServer) return;
        OfflineMissions.Opened++;
        Load();
    }

    /// <summary>Starts what a part of the map stands for.</summary>
    public void OnWorldProgressionClicked(StoryPanel panel)
    {
        if (panel is not { State: not PanelState.Closed, Mission: { } mission }) return;
        if (panel.Dialogue is { } dialogue)
        {
            EventSystem.Instance?.Broadcast(ConstEvents.Home_EnterPureDialoguePressed, this, (int)dialogue);
            if (App.UserData.ShowLazyDLCMessageBox((uint)(mission.ClientMissionId ?? 0), NavigateTo.Dialogue)) return;
            Run(DialogueController.Play(DialogueAsset.Find(dialogue)));
            return;
        }
        EventSystem.Instance?.Broadcast(ConstEvents.Home_EnterMissionPressed, this, (uint)(mission.ClientMissionId ?? 0));
        MissionChoice.Instance.ChooseMission(mission, NavigateTo.WorldSelect,
            () => CoreUI.Show<StoryPrepUI>(), panel.SkipsDialogue);
    }

    protected override void Enter(object? kept)
    {
        ShowDialogueOption();
        for (int i = 0; i < MaxWorld; i++) WorldDot!.Create(worlds.Object);
        worlds.Object.ActiveSelf = leftButton.ActiveSelf = rightButton.ActiveSelf = MaxWorld > 1;
        for (int i = Easiest; i <= Hardest; i++)
        {
            var (tab, chosen) = (difficulties.Object.Children[i - 1].Get<Toggle>()!, i);
            SetOpen(i, i == Easiest);
            tab.SetSilently(i == difficulty);
            tab.Changed += isOn => { if (isOn) Switch(chosen); };
        }
        ShowTitle(1);
        page = MakePage();
        page.ShowLand(world: 1);
        Load();
        for (int i = Easiest + 1; i <= Hardest; i++) LookWhetherOpen(i);
    }

    protected internal override void PlayOnFinishEnter() =>
        EventSystem.Instance?.Broadcast(ConstEvents.Home_WorldSelectDisplayed, this);

    void Switch(int chosen)
    {
        difficulty = chosen;
        world = 0;
        Load(mayBeNews: false);
    }

    /// <summary>A difficulty opens with its first mission.</summary>
    void LookWhetherOpen(int other) => AskQuietly(new GetStoryMissions(other), list =>
    {
        Missions.Instance.Take(list, other);
        SetOpen(other, Missions.All(list).Any());
    });

    void SetOpen(int level, bool isOpen)
    {
        var tab = difficulties.Object.Children[level - 1];
        tab.Get<Toggle>()!.Interactable = isOpen;
        tab.Find("Icon")?.ActiveSelf = !isOpen;
    }

    void Load(bool mayBeNews = true)
    {
        int asked = difficulty;
        Ask(new GetStoryMissions(asked), list =>
        {
            Missions.Instance.Take(list, asked);
            if (asked != difficulty) return;
            if (world == 0) world = StoryProgress.GetLatestWorld(list, MaxWorld);
            ShowWorld(list, way: 0, mayBeNews);
        });
    }

    WorldProgressionPanel MakePage() => TemplateWorldPage!.Create(pages).Get<WorldProgressionPanel>()!;

    /// <param name="way">1 if it comes from the right in place of the world before, -1 from the left; at 0 it is there
    /// already.</param>
    void ShowWorld(ResponseGetStoryMissionsT list, int way, bool mayBeNews)
    {
        var progress = new StoryProgress(App.Tables, list, difficulty, world);
        if (way != 0)
        {
            var old = page!;
            page = MakePage();
            page.ComeIn(old, way);
        }
        page!.Show(progress, world, mayBeNews);
        ShowTitle(world);
        EventSystem.Instance?.Broadcast(ConstEvents.Home_ProgressionReport, this, progress.Value);
    }

    void ShowTitle(int number)
    {
        title.Text = LocalizationManager.Instance.GetString("#WORLD_TITLE", number);
        if (worlds.Toggles.Count >= number) worlds.Toggles[number - 1].SetSilently(true);
    }

    void ShowDialogueOption() => dialogueText.Key = DialogueSwitch.IsOn ? "#DIALOGUE_ON" : "#DIALOGUE_OFF";
}
