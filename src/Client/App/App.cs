using AppStates;
using tamrel;
using Tamrel.Vorsk.GameData.Model;

namespace Core;

/// <summary>The root of the game. It stands in a scene of its own, survives all others, and leads to every service.</summary>
public sealed partial class App : MonoSingleton<App>
{
    bool isDebugEditing;

    /// <summary>The settings that the game begins with.</summary>
    public AppConfig Settings { get; set; } = new();

    /// <summary>Somebody tries things out: the game begins nothing by itself.</summary>
    public static bool IsDebugEditingMode { get => Instance?.isDebugEditing == true; set => Instance?.isDebugEditing = value; }

    public static AppConfig Config => SingleInstances.Get<AppConfig>();
    public static EventSystem EventSystem => EventSystem.Instance ?? throw NoRoot();
    public static StateManager StateManager => StateManager.Instance ?? throw NoRoot();
    public static RoutineManager RoutineManager => RoutineManager.Instance ?? throw NoRoot();
    public static Connectivity Network => Connectivity.Instance ?? throw NoRoot();
    public static Ulvara Analytics => Ulvara.Instance;
    public static TutorialManager Tutor => TutorialManager.Instance ?? throw NoRoot();
    public static CoreUI UI => CoreUI.Instance ?? throw NoRoot();
    public static UserData UserData => SingleInstances.Get<UserData>();

    public static FTUEStub FTUE => SingleInstances.Get<FTUEStub>();

    /// <summary>Where the player may have an account of his own.</summary>
    public static ISocialNetwork SocialNetwork => SingleInstances.Find<ISocialNetwork>() ?? new NoSocialNetwork();

    public static IPushMessages PushMessages => SingleInstances.Find<IPushMessages>() ?? new NoPushMessages();
    public static ISupportChat SupportChat => SingleInstances.Find<ISupportChat>() ?? new NoSupportChat();

    /// <summary>Null where nobody may touch the window, as in tests.</summary>
    public static WindowControl? Window => SingleInstances.Find<WindowControl>();

    /// <summary>The player's money, energy and items.</summary>
    public static PlayerInfo Player => UserData.Game.MyInfo;

    /// <summary>What there is to earn and to buy.</summary>
    public static MasterTables Tables => UIDatamanager.Instance.Tables;

    /// <summary>Forgets the player and all that is going on, before the game begins anew.</summary>
    public void Reset()
    {
        isDebugEditing = false;
        TutorialManager.Instance?.Stop();
        BattleCleanup.Run();
        Time.Scale = 1;
        SingleInstances.Remove<UserData>();
        SingleInstances.Remove<Heroes>();
        SingleInstances.Remove<OwnTeams>();
        SingleInstances.Remove<Missions>();
        NetworkManager.Instance.ClearCallBacks();
        (NetworkManager.Instance.Token, NetworkManager.Instance.AssetVersion) = ("", null);
        RoutineManager.Reset();
        EventSystem.Reset();
        UI.ForgetKept();
        AssetBundleManager.Remove();
        ConnectorManager.Instance.Reset();
        Invitations.Remove();
        LetTouch();
    }

    protected override void Created()
    {
        if (Instance is not null)
        {
            Log.Warning($"There is already another existing instance of this {nameof(App)}. This instance will cease to exist.");
            Object.Destroy();
            return;
        }
        base.Created();
    }

    protected override void Init()
    {
        SingleInstances.Set(Settings);
        Interface.Current.Background = Settings.Background;
        Analytics.SetDelegate(new UlvaraSingleton());
        Scene.SceneLoaded += TellLoaded;
        Scene.SceneUnloaded += TellUnloaded;
    }

    protected override void Removed()
    {
        Analytics.SetDelegate(null);
        Scene.SceneLoaded -= TellLoaded;
        Scene.SceneUnloaded -= TellUnloaded;
    }

    void TellLoaded(LoadedScene scene) => EventSystem.Broadcast(ConstEvents.Engine_SceneLoaded, this, scene);
    void TellUnloaded(LoadedScene scene) => EventSystem.Broadcast(ConstEvents.Engine_SceneUnloaded, this, scene);

    static InvalidOperationException NoRoot() => new("The root of the game isn't there.");
}
