using System.Collections;
using System.Diagnostics;
using System.Text.Json;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Lists the records that come with the game, so that they are there before the first battle asks for them.</summary>
public sealed class TutorialMstDataManifest
{
    /// <summary>The part of a frame that nobody misses.</summary>
    static readonly TimeSpan Share = TimeSpan.FromMilliseconds(10);

    public TutorialMstDataManifestEntry[] ActionDataList { get; init; } = [];
    public TutorialMstDataManifestEntry[] LevelDataList { get; init; } = [];
    public TutorialMstDataManifestEntry[] MissionDataList { get; init; } = [];
    public TutorialMstDataManifestEntry[] HeroDataList { get; init; } = [];
    public TutorialMstDataManifestEntry[] CreepDataList { get; init; } = [];
    public TutorialMstDataManifestEntry[] AIFlowList { get; init; } = [];
    public TutorialMstDataManifestEntry[] AIMasterList { get; init; } = [];
    public TutorialMstDataManifestEntry[] GDMstList { get; init; } = [];

    public static TutorialMstDataManifest Read(string path) =>
        JsonSerializer.Deserialize<TutorialMstDataManifest>(File.ReadAllBytes(path))!;

    /// <summary>Stores as many records in each frame as fit into it.</summary>
    public IEnumerator PreLoadMain(MstDataManager data)
    {
        (Type Class, TutorialMstDataManifestEntry[] Entries)[] lists =
        [
            (typeof(ActionData), ActionDataList), (typeof(LevelData), LevelDataList), (typeof(MissionData), MissionDataList),
            (typeof(HeroMstData), HeroDataList), (typeof(CreepMstData), CreepDataList), (typeof(AIMasterData), AIMasterList),
            (typeof(AIFlowData), AIFlowList), (typeof(GameMstData), GDMstList),
        ];
        long begin = Stopwatch.GetTimestamp();
        foreach (var (recordClass, entries) in lists)
            foreach (var entry in entries)
            {
                Load(data, recordClass, entry);
                if (Stopwatch.GetElapsedTime(begin) < Share) continue;
                yield return null;
                begin = Stopwatch.GetTimestamp();
            }
    }

    static void Load(MstDataManager data, Type recordClass, TutorialMstDataManifestEntry entry)
    {
        string text = MstFile.TryReadText(ContentFolder.Find(entry.Asset));
        if (text.Length == 0) Log.Warning($"can not find {recordClass.Name}");
        else if (MstDataMapper.ReadRecord(recordClass, text, entry.Asset) is { } record) data.Put(recordClass, entry.ID, record);
    }
}

/// <param name="Asset">The record's file among the content.</param>
public sealed record TutorialMstDataManifestEntry(uint ID, string Asset);
