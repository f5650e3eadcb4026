using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The interface of a battle: two layouts, of which the one that suits the window's shape is shown, and what both share. It only
/// looks at the battle.
/// </summary>
public sealed partial class BattleHud : Component, IBattleView
{
    ObjectiveWatch? objectiveWatch;
    uint countedStep;
    bool isDecided, isLesson, isFight;

    /// <summary>When a level is about to begin, and when it begins.</summary>
    public SoundClip? ReadySound { get; set; }
    public SoundClip? GoSound { get; set; }

    [Child] public BattleUI BattleUIPortrait { get; private set; } = null!;
    [Child] public BattleUI BattleUILandscape { get; private set; } = null!;
    [Child] public BattleMessages Messages { get; private set; } = null!;
    [Child] public CutoutPanel CutoutPanel { get; private set; } = null!;
    [Child] public SettingMenuUIHandler SettingMenu { get; private set; } = null!;
    [Child] public BattleObjectiveUIFeedbackManager ObjectiveFeedback { get; private set; } = null!;

    /// <summary>The layout that is shown.</summary>
    public BattleUI Current { get; private set; } = null!;

    /// <summary>The player sees his buttons, and nothing lies over them.</summary>
    public bool IsFree => isFight && !SettingMenu.IsOpen && !CutoutPanel.IsAnimating;

    public ComboCounter Combo { get; } = new();
    public BossWatch Boss { get; } = new();
    public ObjectivePanel Objectives { get; } = new();

    public void Begin(GameLogicFacade logic)
    {
        // A lesson can't be left, and nothing hurries anybody there.
        isLesson = TutorialHelper.IsInTutorial();
        BattleUIPortrait.HidesMenu = BattleUILandscape.HidesMenu = isLesson;
        ListenToButtons();
        ClientManager.Instance!.NoticeChanged += ShowNotice;
        // Among several players nobody can make the battle wait.
        CutoutPanel.Enable(!logic.HasSeveralPlayers);
        if (logic.HasSeveralPlayers) foreach (var layout in (BattleUI[])[BattleUIPortrait, BattleUILandscape]) layout.SetTogether();
        objectiveWatch = new(new MissionLooks(Scene.Templates, logic.Data).Find(logic.Mission.Data.Id),
            Scene.Templates.Load<ObjectiveLooks>("ui/battle/Objectives"), Objectives, ObjectiveFeedback.GetObjectivesMoved);
        if (logic.Current.OwnPlayer() is not { } player) return;
        BattleUIPortrait.PlayerUI.Init(player);
        BattleUILandscape.PlayerUI.Init(player);
    }

    public void OnPhase(LevelPhase phase, GameState state)
    {
        // A late order can undo an end.
        isDecided = false;
        Show(phase);
        switch (phase)
        {
            case LevelPhase.Intro:
                Announce("#BATTLE_READY", ReadySound);
                break;
            case LevelPhase.Playing:
                Announce("#BATTLE_GO", GoSound);
                if (!Objectives.IsOpen) Objectives.OnClicked();
                break;
            case LevelPhase.Finished:
                Combo.Reset(state.Tag);
                if (state.Mission.IsLastLevel || state.Mission.Running is MissionLevelFinishState { HasFailed: true }) End();
                break;
        }
    }

    public void OnStep(GameState state)
    {
        uint player = ClientManager.Instance!.PlayerId;
        if (state.Tag > countedStep) Combo.Count(state, player);
        countedStep = Math.Max(countedStep, state.Tag);
        CutoutPanel.Follow(state, player);
        // Nothing is reached any more once the level is lost.
        if (state.Mission.Running is not (MissionLevelState or MissionLevelFinishState { HasFailed: false })) return;
        objectiveWatch?.Update(state);
        ObjectiveFeedback.Follow(state.Mission.Objectives.Items, this);
    }

    public void OnFrame(GameState state, float fraction)
    {
        Boss.Update(state);
        Boss.Bar.Advance(Time.Delta);
        Objectives.Advance(Time.Delta, ObjectiveFeedback.IsAllObjectiveUIMoved);
        Current.UpdatePerFrame(state, fraction, this);
    }

    /// <summary>A decided battle can't be paused or left any more, and how it has ended is told without us.</summary>
    public void End()
    {
        isDecided = true;
        SettingMenu.End();
        Messages.DisableMessage();
        Show(null);
    }

    /// <summary>The scene after the battle has the screen to itself.</summary>
    public void Leave() => Object.ActiveSelf = false;

    protected override void Created() => FollowWindow();

    protected override void Update() => FollowWindow();

    void Show(LevelPhase? phase)
    {
        isFight = phase == LevelPhase.Playing;
        BattleUIPortrait.Show(phase);
        BattleUILandscape.Show(phase);
    }

    void FollowWindow()
    {
        var (wanted, other) = Interface.Current.IsUpright
            ? (BattleUIPortrait, BattleUILandscape) : (BattleUILandscape, BattleUIPortrait);
        if (wanted == Current) return;
        Current = wanted;
        other.Object.ActiveSelf = false;
        wanted.Object.ActiveSelf = true;
        if (ClientManager.Instance?.CurrentGameState is { } state) Fill(wanted, state);
    }

    /// <summary>A battle that stands still has no frames in which the layout would be filled.</summary>
    void Fill(BattleUI layout, GameState state)
    {
        layout.UpdatePerFrame(state, 1, this);
        var views = new List<IBattleView>();
        layout.Object.GetAll(views);
        foreach (var view in views) view.OnFrame(state, 1);
    }

    void ShowNotice(string? notice)
    {
        if (notice == null) Messages.DisableMessage();
        else Messages.EnableMessage(notice);
    }

    void Announce(string word, SoundClip? sound)
    {
        // There somebody speaks already.
        if (TutorialHelper.IsInTutorialMissionT0()) return;
        Messages.Announce(word);
        Play(sound);
    }

    static void Play(SoundClip? sound)
    {
        if (sound != null) AudioManager.Instance.PlayEffect(sound);
    }
}
