using AppStates;
using Core;
using endpoint;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>What battles in a row leave behind: ten missions in turn, with home in between, beside the game's server.</summary>
static class GrowthFigures
{
    const int Battles = 50, Settled = 20, Missions = 10, FramesOfBattle = 60;
    const float FrameSeconds = 1 / 30f;

    static readonly UserHeroT[] Team = [.. new long[] { 201, 101, 302 }.Select(static id =>
        new UserHeroT { Id = id, Level = 5, Rank = 1 })];

    public static IEnumerable<string> Run()
    {
        string folder = Directory.CreateTempSubdirectory("vorsk-").FullName;
        var server = BesideServerFigures.Start(folder);
        try { return [.. Measure()]; }
        finally
        {
            server.DisposeAsync().AsTask().Wait();
            Directory.Delete(folder, recursive: true);
        }
    }

    static IEnumerable<string> Measure()
    {
        int warnings = 0;
        using var listening = Log.Listen(entry =>
        {
            if (entry.Level == LogLevel.Warning && entry.Message.Contains("already", StringComparison.Ordinal)) warnings++;
        });
        using var meter = new FrameMeter();
        ClientMstDataManager.Instance.Load();
        NetworkManager.Instance.Server = new OfflineServer();
        meter.Host.Scene.Load("scenes/Root");
        meter.Host.Update(FrameSeconds);
        App.StateManager.GoToState<HomeAppState>();
        Until(meter.Host, IsAtHome);
        long settled = 0;
        for (int i = 1; i <= Battles; i++)
        {
            Fight(meter.Host, App.Tables.Of<MissionMaster>()[i % Missions]);
            if (i == Settled) settled = GC.GetTotalMemory(forceFullCollection: true);
        }
        long end = GC.GetTotalMemory(forceFullCollection: true);
        yield return FormattableString.Invariant($"battles-memory-mb: {end / 1e6:0} MB");
        yield return FormattableString.Invariant($"battles-process-mb: {Environment.WorkingSet / 1e6:0} MB");
        yield return FormattableString.Invariant($"battles-growth-percent: {100.0 * (end - settled) / settled:0.0} %");
        yield return $"battles-warnings: {warnings}";
    }

    static bool IsAtHome() => MainUI.Instance is { CurrentScreen: HomeUI } && ClientManager.Instance is null;

    static void Fight(GameHost host, MissionMaster mission)
    {
        BattleRoomInfoDataManager.Instance.Choose(mission, NavigateTo.WorldSelect, skipsDialogue: true);
        MissionStart.Fill(BattleRoomInfoDataManager.Instance.Data, Team);
        MissionStart.Begin(host);
        Until(host, static () => ClientManager.Instance is { ClientTag: > FramesOfBattle });
        host.Draw();
        ClientManager.Instance!.ForceStopGame();
        Until(host, IsAtHome);
        host.Draw();
    }

    static void Until(GameHost host, Func<bool> condition)
    {
        while (!condition()) host.Update(FrameSeconds);
    }
}
