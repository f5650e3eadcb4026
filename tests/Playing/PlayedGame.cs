using System.Numerics;
using AppStates;
using Core;
using Core.UI;
using endpoint;
using KelGameLogic;
using Microsoft.Data.Sqlite;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Game;
using Vorsk.Server;

namespace Vorsk.Playing;

/// <summary>
/// The whole game on a server of its own, played without a picture unless somebody looks. Its data stay in the folder for the
/// next one.
/// </summary>
public sealed class PlayedGame : IDisposable
{
    const float FrameSeconds = 0.05f;

    readonly GameHost host;
    readonly GameServer? server;
    readonly string database;
    readonly List<Hit> hits = [];
    readonly HurriedClock clock = new();

    /// <param name="friends">The way to a server that runs elsewhere.</param>
    /// <param name="lessons">Whether a new player begins with them, and not at home.</param>
    /// <param name="contentFolder">What the server plays by and offers; null for the game's own.</param>
    public PlayedGame(GameWindow window, string folder, ServerLink? friends = null, bool lessons = false,
        string? contentFolder = null)
    {
        database = Path.Join(folder, "server", "vorsk.db");
        SingleInstances.Isolate();
        DataFolder.Root = folder;
        host = new(window);
        // Without a graphics card they would take longer than all else that a game does at its start.
        host.Interface.Sprites.Portraits = figure => IsSeen ? host.Studio.PortraitSprite(figure) : null;
        host.Interface.Sprites.HasPortrait = figure => !IsSeen || host.Studio.HasPortrait(figure);
        if (friends is null) server = StartServer(folder, contentFolder ?? ContentFolder.Roots[^1]);
        var link = friends ?? new ServerLink(server!.Address, server.Keys, Mischief) { IsOwn = true };
        NetworkManager.Instance.FindServer = () => Task.FromResult(link);
        host.Scene.Load("scenes/Root");
        host.Update(FrameSeconds);
        // All games of a process share these settings.
        App.Config.TutorialConfig = lessons ? host.Scene.Templates.Load<TutorialFlow>("lessons/flow") : null;
    }

    GameServer StartServer(string folder, string contentFolder) => Task.Run(() => GameServer.StartAsync(new()
    {
        DataFolder = folder,
        ContentFolder = contentFolder,
        Clock = clock,
        Developer = true,
        // What battles leave behind is the same in every run.
        Chance = new(7),
        Version = Tamrel.Network.BuildInfo.Current.Version,
    })).Result;

    public Mischief Mischief { get; } = new();

    /// <summary>Whether all is drawn, as for somebody who looks at the window.</summary>
    public bool IsSeen { get; set; }

    /// <summary>What somebody does in every frame, with its length in seconds.</summary>
    public Action<float>? Player { get; set; }

    public Input Input => host.Input;

    public Scene Scene => host.Scene;

    public bool CanTouch => host.Interface.Pointers.Enabled;

    /// <summary>Text of the box that is in front; null if there is none.</summary>
    public string? Box => CoreUI.Instance?.TopmostPage is { } page && page.Get<MessageBoxOverlayPage>() is not null
        ? string.Join(" | ", All<Label>(page).Select(label => label.Text)) : null;

    public IReadOnlyList<Button> BoxButtons => All<Button>(CoreUI.Instance!.TopmostPage!);

    public bool IsIn<T>() where T : State => StateManager.Instance?.IsInState<T>() == true;

    public bool CanPress(string name) => ControlFinder.Find(host.Scene, name)?.Get<Control>() is { Usable: true }
        && host.Interface.Pointers.Enabled && MainUI.Instance is not { IsNavigating: true };

    /// <summary>Presses a button or chooses a tab as soon as that is possible.</summary>
    public void Press(string name)
    {
        Until(() => CanPress(name), name);
        var found = ControlFinder.Find(host.Scene, name)!;
        if (found.Get<Toggle>() is { } tab) tab.IsOn = true;
        else found.Get<Button>()!.Click();
    }

    /// <summary>All that a finger can press at present.</summary>
    public List<Control> Pressable()
    {
        var controls = new List<Control>();
        if (!CanTouch) return controls;
        host.Scene.GetAll(controls);
        controls.RemoveAll(control => !control.Running || !control.Usable || !IsInFront(control));
        return controls;
    }

    /// <summary>Whether a finger would come down on it.</summary>
    bool IsInFront(Control control)
    {
        host.Interface.HitAll(control.Rect.ScreenCentre(), hits);
        return hits.Count > 0 && hits[0].Object.GetInParents<Control>() == control;
    }

    /// <summary>Puts a finger down somewhere and lifts it.</summary>
    public void Tap(Vector2 place)
    {
        host.Input.Press(0, place);
        Frames(1);
        host.Input.Release(0, place);
        Frames(1);
    }

    public void PressBack()
    {
        host.Input.PressKey(Key.Escape);
        Frames(1);
        host.Input.ReleaseKey(Key.Escape);
        Frames(1);
    }

    /// <summary>Makes the window upright, or lying again.</summary>
    public void Turn() => host.TurnWindow();

    public void Resize(int width, int height) => host.Window.Resize(width, height);

    public List<long> Read(string sql) => Read(sql, static row => row.GetInt64(0));

    /// <summary>What the server's database has to say.</summary>
    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row)
    {
        using var connection = new SqliteConnection($"Data Source={database};Mode=ReadOnly;Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        using var reader = command.ExecuteReader();
        var found = new List<T>();
        while (reader.Read()) found.Add(row(reader));
        return found;
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Player?.Invoke(FrameSeconds);
            host.Window.Poll(FrameSeconds);
            host.Update(FrameSeconds);
            if (IsSeen && host.Draw()) host.Window.Present();
            // Battles take as long for the server as for their heroes.
            if (ClientManager.Instance is not null) clock.Skip(FrameSeconds);
            else Thread.Sleep(1);
        }
    }

    /// <summary>Waits for the connection over which friends find the player, however often it has to be tried.</summary>
    public void WaitForFriends()
    {
        Until(() =>
        {
            if (Box is not null) Answer(0);
            // Its time is counted in frames.
            Thread.Sleep(20);
            return ConnectorManager.Instance.IsReady;
        }, "friends");
    }

    /// <summary>A minute passes for the server.</summary>
    public void WaitLong()
    {
        // The minute begins now.
        clock.Skip(0);
        clock.Skip(60);
    }

    /// <summary>Has the server answer a message.</summary>
    public void Ask(MessageBase message)
    {
        // A busy machine may lose some.
        message.OnWWWError = static (lost, _) => lost.Send();
        message.Send();
        Until(() => !message.IsUnderWay, message.Path);
    }

    /// <summary>All heroes fall, and the player is asked what to do, unless the battle was decided just before.</summary>
    public void Fall() => Until(() =>
    {
        if (ClientManager.Instance is { CurrentGameState: { } state, PlayerState: { HasNoMoreHero: false } player })
            foreach (uint id in player.HeroIds)
                if (state.Find<HeroState>(id) is { IsDead: false } hero)
                {
                    hero.Hp.CurrentHP = 0;
                    hero.Die(state);
                }
        return Scene.Get<SinglePlayerBattleContinuePage>() is not null
            || ClientManager.Instance?.CurrentGameState is not { Mission.Running: not MissionLevelFinishState };
    }, "a question");

    /// <summary>Answers the box in front.</summary>
    /// <param name="button">Counted from the left.</param>
    public void Answer(int button)
    {
        Until(() => Box is not null, "a box");
        BoxButtons[button].Click();
        Until(() => true, "");
    }

    /// <summary>Presses what a list names, as routes do, and has all that fails on its way sent again.</summary>
    public void Follow(IEnumerable<string> lines)
    {
        var route = new Route(host, lines, shots: null);
        Player = seconds =>
        {
            if (IsAskedToRetry) BoxButtons[0].Click();
            route.Update(seconds);
        };
        Until(() => host.Window.Closing, "the end of the route", minutes: 5);
        (Player, host.Window.Closing) = (null, false);
    }

    /// <summary>The only boxes of faults with two ways on.</summary>
    bool IsAskedToRetry => Box is not null && BoxButtons.Count == 2
        && CoreUI.Instance!.TopmostPage!.Get<CoreUIPage>()!.Layer == CoreUI.Layers.Error;

    /// <summary>Goes from the title to home, answering each box by its first button.</summary>
    public void ComeHome()
    {
        while (!IsIn<HomeAppState>())
        {
            Until(() => Box is not null || CanPress("Title/Start") || IsIn<HomeAppState>(), "home");
            if (Box is not null) Answer(0);
            else if (CanPress("Title/Start")) Press("Title/Start");
        }
    }

    /// <param name="minutes">How long it may take on a busy machine.</param>
    public void Until(Func<bool> condition, string what, int minutes = 1)
    {
        var end = DateTime.UtcNow + TimeSpan.FromMinutes(minutes);
        do
        {
            Frames(1);
            if (DateTime.UtcNow > end)
                throw new TimeoutException($"Waited for {what}, but there is {App.StateManager.CurrentState} and {Box}");
        }
        while (!condition());
    }

    public void Dispose()
    {
        host.Dispose();
        if (server is not null) Task.Run(async () => await server.DisposeAsync()).Wait();
        Mischief.Dispose();
    }

    static List<T> All<T>(SceneObject among) where T : class
    {
        var found = new List<T>();
        among.GetAll(found);
        return found;
    }
}
