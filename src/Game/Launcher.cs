using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Core.UI;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>Opens the window, shows in it what the command line asks for, and puts everything away after that.</summary>
static class Launcher
{
    public static void Run(GameOptions options)
    {
        options.Guest?.EnterFolder();
        // It has to hear of all faults, also of those that are over when somebody looks.
        using var memory = options.Developer ? Log.Listen(SingleInstances.Get<LogMemory>().Take) : null;
        using var log = new LogFile(DataFolder.Get("logs"));
        var server = options.NeedsOwnServer ? new OwnServer(options.Developer || options.Together) : null;
        try { log.Follow(() => Play(options, server)); }
        finally { server?.DisposeAsync().AsTask().Wait(); }
    }

    static void Play(GameOptions options, OwnServer? server)
    {
        var preferences = SingleInstances.Get<Preferences>();
        var usual = new WindowSettings();
        // A trial leaves the player's own window as it is.
        var memory = new WindowMemory(preferences, options.Size ?? (options.IsTrial ? (usual.Width, usual.Height) : null));
        var sprites = new Sprites(Templates.Content);
        // The system takes its time to open a window. Until then a worker reads what is shown first.
        _ = Task.Run(() => Array.ForEach(FirstPages(options), static name => Templates.Content.Get(name).Prepare()));
        using var recorder = options.Record is { } file ? new SoundRecorder(file) : null;
        if (recorder is not null) SingleInstances.Set(recorder);
        using var window = new GameWindow(memory.Recall());
        Log.Info($"{RuntimeInformation.OSDescription}, {window.Gl.GetStringS(StringName.Renderer)}");
        using (var host = new GameHost(window, sprites) { IsUnattended = options.Auto || options.Route is not null })
        {
            // Until the game has a start of its own that asks the player.
            LocalizationManager.Instance.Initialize(LanguageInfo.OfDevice);
            string typeface = LocalizationManager.Instance.GetCurrentLanguageInfo().FontAssetName;
            Interface.Current.Fonts.Language = Templates.Content.Load<FontAssetData>(typeface).FontAsset.Language;
            AssetBundleManager.Instance.Init(new() { IsFromStreamingAssets = true });
            IGamePart part = options.Gallery ? new Gallery(host, options)
                : options.Watch != null ? new ActionWatch(host, options)
                : options.Mission != null ? new MissionRun(host, options, server)
                : new GameRun(host, options, server);
            if (options.Developer) DeveloperMode.Begin(host.Scene, hasPages: options.Mission == null && options.Watch == null);
            window.Run(new Session(host, part, memory, server, options.FramesPerPicture, recorder));
            // The player may have closed it in a battle.
            AppStates.BattleWindow.Restore();
        }
        memory.Keep(window);
        preferences.Save();
    }

    /// <summary>The templates that are needed first, in their order.</summary>
    static string[] FirstPages(GameOptions options) =>
        options.Mission != null ? ["BattleScene"]
        : options.Gallery ? [nameof(MainUI), nameof(HomeUI)]
        : ["scenes/Root", nameof(LogoMenuPage), nameof(TitleMenuPage), nameof(MainUI), nameof(HomeUI)];
}
