using Core;
using Core.UI;
using endpoint;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>The whole game, from its logo on.</summary>
sealed class GameRun : IGamePart
{
    /// <summary>What is said in the first battle is seen for so long.</summary>
    const float ReadingSeconds = 1;

    readonly Route? route;
    readonly bool skipsLessons;
    readonly LessonPupil? pupil;
    readonly LessonAlbum? album;
    readonly HurriedClock? clock;

    /// <param name="server">Null for a game without one of its own.</param>
    /// <exception cref="IOException">The file with the route can't be read.</exception>
    public GameRun(GameHost host, GameOptions options, OwnServer? server)
    {
        SingleInstances.Set(new WindowControl(() => host.Window.Closing = true, host.Window.Minimise));
        SingleInstances.Set<IStore>(new TestStore());
        if (options.Guest is { } pass) Join(pass.Connect());
        else if (server is null) NetworkManager.Instance.Server = new OfflineServer();
        else NetworkManager.Instance.FindServer = server.Find;
        skipsLessons = options.SkipLessons;
        if (options.Shots is { } shots) album = new(host, shots, options.Turns);
        if (options.Auto) pupil = new(host.Input, ReadingSeconds);
        if (options.FastForward > 1) clock = server?.Clock;
        if (options.Route is { } file) route = new(host, File.ReadAllLines(file), options.Shots) { Turns = options.Turns };
        if (options.State is { } state) host.Scene.SceneLoaded += _ => App.Config.StateManagerConfig.StartingState = state;
        host.Scene.Load("scenes/Root");
    }

    static void Join(ServerLink server) => NetworkManager.Instance.FindServer = () => Task.FromResult(server);

    /// <summary>Only battles can: what waits for the server takes its own time.</summary>
    public bool MayHurry => ClientManager.Instance is not null;

    public float LongestFrame => route is null ? float.MaxValue : Route.Longest;

    public void Update(float seconds)
    {
        // Battles take as long for the server as for their heroes.
        if (MayHurry) clock?.Skip(seconds);
        if (skipsLessons) App.Config.TutorialConfig = null;
        if (pupil is not null)
        {
            AutoPlayChoice.IsOn = true;
            pupil.Update(seconds);
            if (CoreUI.Instance?.GetCurrentPage(CoreUI.Layers.Dialogue) is DialogueController { IsWaiting: true } talk)
                talk.Skip();
        }
        album?.Update(seconds);
        route?.Update(seconds);
    }
}
