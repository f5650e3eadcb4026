using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Home's hub: brings one screen at a time in below its bars, and knows the way back. `CoreUI.Show` hands it every
/// <see cref="GameScreen"/>.
/// </summary>
public sealed class MainUI : GamePage
{
    const float SlideSeconds = 0.32f;

    [Child] readonly TopBarUI topBar = null!;
    [Child] readonly BtmBarUI bottomBar = null!;
    readonly List<Stop> backList = [];
    Stop present;

    public static MainUI? Instance => SingleInstances.Find<MainUI>();

    public GameScreen? CurrentScreen { get; private set; }

    /// <summary>The screens to which the player can go back, the newest last.</summary>
    public IReadOnlyList<string> BackList => [.. backList.Select(static stop => stop.Screen)];

    /// <summary>A screen is on its way in.</summary>
    public bool IsNavigating => CurrentScreen.Alive() && CurrentScreen.IsArriving;

    /// <summary>
    /// Brings a screen in, once the present one lets the player go. One that is there already only hears what there is to tell it.
    /// </summary>
    /// <param name="prepare">Gives it what it needs before it begins.</param>
    public void Show(string key, Action<CoreUIPage>? prepare = null)
    {
        if (CurrentScreen is { IsOutdated: false } same && same.Key == key)
        {
            Manager.HidePopups();
            prepare?.Invoke(same);
            return;
        }
        LeaveFor(() =>
        {
            if (CurrentScreen is { } left && left.Key != key && Manager.FindEntry(key).LeadsBack) backList.Add(present);
            Change(key, prepare, way: 1);
        });
    }

    /// <summary>Brings in the screen of a tab. The way back stays as it was.</summary>
    public void ShowTab(string key)
    {
        if (CurrentScreen?.Key != key) LeaveFor(() => Change(key, prepare: null, way: 1));
    }

    /// <summary>Begins anew at the last of some screens, as if the player had come there by way of the others.</summary>
    public void Open(params IReadOnlyList<string> path) => LeaveFor(() =>
    {
        string[] known = [.. path.Where(Manager.HasPage)];
        backList.Clear();
        backList.AddRange(known.SkipLast(1).Select(Stop.At));
        Change(known[^1], prepare: null, way: 0);
    });

    /// <returns>False if no way leads back.</returns>
    public bool GoBack()
    {
        if (backList.Count == 0) return false;
        LeaveFor(() =>
        {
            var target = backList[^1];
            backList.RemoveAt(backList.Count - 1);
            target.Restore();
            Change(target.Screen, prepare: null, way: -1);
        });
        return true;
    }

    /// <summary>Makes the mission of the present screen the next one again, if the player chose another but has stayed.</summary>
    public void RestoreMission() => present.Restore();

    public void ClearBackButtonList()
    {
        backList.Clear();
        ShowBars();
    }

    /// <summary>Leaves the game for the scene in which developers try battles of several players.</summary>
    public static void ShowCoopScreen() =>
        App.StateManager.GoToState<AppStates.DiagnosticAppState>("gallery/diagnostics/Together");

    /// <summary>Marks the friends' tab while somebody wants to be one.</summary>
    public void SetSocialNotification(bool shown) => bottomBar.SetSocialNotification(shown);

    /// <summary>The present screen decides what going back means there.</summary>
    public override bool Back()
    {
        bool isUsed = Get<LevelNotice>()!.Close() || CurrentScreen?.Back() == true;
        if (isUsed && CurrentScreen is not { HoldsPlayer: true }) this.Play(UISoundType.Common_ButtonBack);
        return isUsed;
    }

    protected override void Enter(object? kept)
    {
        SingleInstances.Set(this);
        // It hears friends' calls from now on.
        _ = Invitations.Instance;
        if (!App.UserData.Tutorial.IsFinished)
            this.After(0, () => EventSystem.Instance?.Broadcast(ConstEvents.Home_Entered, this));
    }

    protected override object? Leave()
    {
        SingleInstances.Remove<MainUI>();
        Manager.HidePopups();
        Manager.HidePage(CurrentScreen);
        return null;
    }

    void LeaveFor(Action next)
    {
        if (CurrentScreen is not { } screen) next();
        else if (!screen.HoldsPlayer) screen.LetGo(next);
    }

    /// <param name="way">Where it comes from: 1 for the right, -1 for the left; 0 has it stand there at once.</param>
    void Change(string key, Action<CoreUIPage>? prepare, int way)
    {
        var left = CurrentScreen;
        Manager.HidePopups();
        Get<LevelNotice>()!.Close();
        left?.Destruct();
        present = Stop.At(key);
        var screen = (GameScreen)Manager.ShowPage(key, CoreUI.Layers.Menu, made =>
        {
            CurrentScreen = (GameScreen)made;
            prepare?.Invoke(made);
        });
        Object.MoveToFront();
        ShowBars();
        if (left.Alive()) Slide(left, screen, way);
        else screen.PlayOnFinishEnter();
    }

    void Slide(GameScreen left, GameScreen screen, int way)
    {
        float width = way * Rect.Width;
        screen.IsArriving = true;
        // Only the map has to stand before it can be pressed.
        if (screen is WorldSelectUI) Manager.BlockTouches(SlideSeconds);
        // Nor can anything be pressed or bought on a screen that leaves, though a finger lies there already.
        left.Object.Add<CanvasGroup>().BlocksPointer = false;
        Interface.Pointers.LetGo();
        Move(left, left.Rect.Shift.X, -width).OnDone(left.Object.Destroy);
        Move(screen, width, 0).OnDone(() =>
        {
            if (!screen.IsShown) return;
            screen.IsArriving = false;
            screen.PlayOnFinishEnter();
        });
    }

    static Tween Move(GameScreen screen, float from, float to) =>
        screen.Object.Tween(from, to, from == to ? 0 : SlideSeconds, x => screen.Rect.Shift = new(x, 0))
            .With(Ease.OutCubic).Unscaled();

    void ShowBars()
    {
        if (CurrentScreen is not { } screen) return;
        var entry = Manager.FindEntry(screen.Key);
        topBar.ShowWay(backList.Count > 0 ? screen.Title ?? LocalizationManager.Text(entry.Title) : null, entry.Tab is not null);
        bottomBar.Choose(entry.Tab);
    }

    /// <summary>
    /// A screen, and what was chosen when it came: the mission, and how a villain is met. The player may choose anew from there.
    /// </summary>
    readonly record struct Stop(string Screen, MissionMaster? Mission, NavigateTo Origin, bool SkipsDialogue, object? Showdown)
    {
        static BattleRoomInfoDataManager Room => BattleRoomInfoDataManager.Instance;

        public static Stop At(string screen) => new(screen, Room.Mission, Room.Origin, Room.SkipsDialogue,
            CoreUI.Instance!.KeptOf(typeof(ShowDownBattlePrepUI)));

        public void Restore()
        {
            CoreUI.Instance!.Keep(typeof(ShowDownBattlePrepUI), Showdown);
            if (Mission is not null && Mission != Room.Mission) Room.Choose(Mission, Origin, SkipsDialogue);
        }
    }
}
