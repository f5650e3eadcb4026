using Vorsk.Engine.Tests;

namespace Vorsk.Client.Tests;

/// <summary>A scene with an interface, single instances and a data folder of its own, played frame by frame.</summary>
sealed class ClientFixture : IDisposable
{
    readonly InterfaceFixture stage;
    readonly List<string> errors = [], reports = [];
    readonly IDisposable listening;

    public ClientFixture()
    {
        int thread = Environment.CurrentManagedThreadId;
        listening = Log.Listen(entry =>
        {
            if (Environment.CurrentManagedThreadId != thread) return;
            if (entry.Level == LogLevel.Error) errors.Add(entry.ToString());
            if (entry.Message.StartsWith("[ulVara", StringComparison.Ordinal))
                reports.Add(entry.Message[(entry.Message.IndexOf(']') + 2)..]);
        });
        SingleInstances.Isolate();
        DataFolder.Root = Path.Combine(Path.GetTempPath(), "vorsk-" + Guid.NewGuid());
        App.UserData.LoadFromLocal();
        stage = new();
        stage.Scene.Templates = stage.Templates;
        Host = new SceneObject("Host").Add<FlowPool>();
    }

    public Scene Scene => stage.Scene;
    public Input Input => stage.Input;
    public InterfaceFixture Stage => stage;

    /// <summary>Something to run flows on.</summary>
    public FlowPool Host { get; }

    /// <summary>What was logged as an error. Of other tests, which may run at the same time, nothing stands here.</summary>
    public IReadOnlyList<string> Errors => errors;

    /// <summary>
    /// What the game and its maker's platform have told each other, as in "trackEvent(name=opened, category=Shop)".
    /// </summary>
    public IReadOnlyList<string> Reports => reports;

    public void Frame(float seconds = 0.1f) => stage.Frame(seconds);

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) Frame();
    }

    /// <summary>
    /// Plays until something has happened. Workers and sockets take their own time, on a busy machine much of it.
    /// </summary>
    public void Until(Func<bool> happened, float seconds = 0.1f)
    {
        for (var end = DateTime.UtcNow.AddMinutes(1); !happened(); Frame(seconds))
        {
            if (DateTime.UtcNow > end) throw new TimeoutException($"It never happened. {string.Join('\n', errors)}");
            Thread.Sleep(1);
        }
    }

    /// <summary>The root of the game, which begins nothing by itself here.</summary>
    public void AddRoot()
    {
        var root = new SceneObject("App");
        root.Add<EventSystem>();
        root.Add<RoutineManager>();
        root.Add<StateManager>();
        root.Add<App>();
        Scene.Templates.Create("CoreUI");
        Frame();
    }

    /// <summary>From now on the game counts as one with a server, although nobody can look for it.</summary>
    public static void ConnectServer() =>
        NetworkManager.Instance.FindServer = static () => throw new InvalidOperationException("It was looked for.");

    /// <summary>Lets go of the back key and plays the frame that sees it.</summary>
    public void PressBack()
    {
        Input.PressKey(Key.Escape);
        Input.ReleaseKey(Key.Escape);
        Frame();
    }

    public void Dispose()
    {
        stage.Dispose();
        listening.Dispose();
        if (Directory.Exists(DataFolder.Root)) Directory.Delete(DataFolder.Root, recursive: true);
    }
}
