using KelGameLogic;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>A whole battle as a player sees it: three heroes against thirty foes, with all effects and the interface.</summary>
static class MissionFigures
{
    const uint Crowd = 1, Pebble = 501;
    const int Foes = 30, FoeLevel = 50, WarmUpFrames = 1200;

    public static IEnumerable<string> Run() => Measure("battle-frame", static _ => { });

    /// <param name="prepare">Begins what goes on beside the battle.</param>
    public static IEnumerable<string> Measure(string name, Action<GameHost> prepare)
    {
        using var faults = Log.Listen(static entry =>
        {
            if (entry.Level == LogLevel.Error) Console.Error.WriteLine(entry.Message);
        });
        using var meter = new FrameMeter();
        LocalizationManager.Instance.Initialize(LanguageInfo.OfDevice);
        AssetBundleManager.Instance.Init(new() { IsFromStreamingAssets = true });
        prepare(meter.Host);
        var data = ClientMstDataManager.Instance;
        data.Load();
        PutCrowd(data);
        Load(meter, data, Crowd);
        // The ranks meet after three seconds, and those behind wait for room. What every fighter, blow and number needs when
        // it is first seen is no part of the usual frame.
        for (int i = 0; i < WarmUpFrames; i++) Frame(meter);
        var (times, bytes) = meter.MeasureAll(static _ => { });
        yield return FormattableString.Invariant($"{name}-ms: {times[times.Length / 2]:0.0} ms");
        yield return FormattableString.Invariant($"{name}-99-ms: {times[times.Length * 99 / 100]:0.0} ms");
        yield return $"{name}-bytes: {bytes} B";
    }

    static void Load(FrameMeter meter, MstDataManager data, uint mission)
    {
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(
            TrialRoom.Create(data, mission, [101, 201, 302], autoPlay: true));
        meter.Host.Scene.Load("BattleScene");
        while (ClientManager.Instance?.CurrentMissionState is not { IsLevelRunning: true }) Frame(meter);
    }

    static void Frame(FrameMeter meter)
    {
        meter.Host.Update(1 / 60f);
        // A driver that draws in software stays slow after it had to line up many pictures.
        if (meter.Host.Draw()) meter.Host.Window.Present();
    }

    static void PutCrowd(MstDataManager data)
    {
        AINodeData[] script =
        [
            new SpawnCreepNodeData
            {
                Id = 1,
                NextNodeId = 2,
                Creeps = [.. Enumerable.Range(0, Foes)
                    .Select(i => new CreepSpawnData
                    {
                        CreepId = Pebble,
                        LevelIndex = FoeLevel,
                        Position = new(i % 6 * 2 - 5, i / 6 * 2 - 4),
                    })],
            },
            new EmptyActionNodeData { Id = 2 },
        ];
        data.Put(typeof(MissionData), Crowd, new MissionData { Id = Crowd, LevelIds = [Crowd] });
        data.Put(typeof(LevelData), Crowd, new LevelData
        {
            Id = Crowd,
            MapWidth = 14,
            MapHeight = 20,
            HeroStartPositions = [new(0, -6)],
            EntryNodeId = 1,
            Nodes = script.ToDictionary(node => node.Id),
        });
    }
}
