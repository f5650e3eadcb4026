using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>How far the player has come in a world of the story, and what the map offers there.</summary>
public sealed class StoryProgress
{
    public const int ChaptersPerWorld = 3, MissionsPerChapter = 10;
    const int MissionsPerWorld = ChaptersPerWorld * MissionsPerChapter;

    readonly MissionMaster?[] rows = new MissionMaster?[MissionsPerWorld];
    readonly StoryMissionT?[] open = new StoryMissionT?[MissionsPerWorld];

    /// <param name="list">What the server says is open in this difficulty.</param>
    /// <param name="world">From 1.</param>
    public StoryProgress(MasterTables tables, ResponseGetStoryMissionsT list, int difficulty, int world)
    {
        Tables = tables;
        foreach (var row in tables.Of<MissionMaster>())
            if (row.Type == MissionTypes.Story && row.Difficulty == difficulty && row.WorldId == world
                && IndexOf(row) is >= 0 and < MissionsPerWorld and var index)
                rows[index] = row;
        foreach (var mission in Missions.All(list))
            if (Array.FindIndex(rows, row => row?.Id == mission.Id) is >= 0 and var index) open[index] = mission;
        Value = open.Count(static mission => mission is not null) + (open[^1] is { Eval: > 0 } ? 1 : 0);
        Chapters = [.. Enumerable.Range(0, ChaptersPerWorld).Select(MakeChapter)];
    }

    MasterTables Tables { get; }

    /// <summary>
    /// The number of the player's next mission, from 1; one more than there are when all are won, 0 when none is open.
    /// </summary>
    public int Value { get; }

    public IReadOnlyList<ChapterProgress> Chapters { get; }

    /// <summary>The chapter in which the next mission is.</summary>
    public int CurrentChapter => Math.Clamp((Value - 1) / MissionsPerChapter, 0, ChaptersPerWorld - 1);

    /// <summary>The world in which the player goes on.</summary>
    public static int GetLatestWorld(ResponseGetStoryMissionsT list, int worlds) =>
        Math.Clamp(Missions.All(list).Count(static mission => mission.Eval > 0) / MissionsPerWorld + 1, 1, Math.Max(worlds, 1));

    /// <summary>Which of its world's chapters a mission belongs to, from 1.</summary>
    public static int ChapterInWorld(MissionMaster row) => (row.ChapterId ?? 1) - ((row.WorldId ?? 1) - 1) * ChaptersPerWorld;

    static int IndexOf(MissionMaster row) => (ChapterInWorld(row) - 1) * MissionsPerChapter + (row.ZoneId ?? 0) - 1;

    ChapterProgress MakeChapter(int chapter)
    {
        int first = chapter * MissionsPerChapter, half = MissionsPerChapter / 2, next = first + MissionsPerChapter;
        return new(chapter, Enumerable.Range(first, MissionsPerChapter).Sum(i => open[i]?.Eval ?? 0),
            Talk(first, first), Way(first, half), Way(first + half, half), Talk(next - 1, next));
    }

    /// <summary>A talk before the first mission of a chapter, or after its last one.</summary>
    /// <param name="needed">How many missions of the world must be won.</param>
    StoryPanel? Talk(int mission, int needed)
    {
        if (rows[mission] is not { DialogueGroupId: { } dialogue } row) return null;
        // One that has just opened is still to be heard.
        var state = Value <= needed ? PanelState.Closed : Value == needed + 1 ? PanelState.UnderWay : PanelState.Done;
        return new(state, "", []) { Dialogue = dialogue, Mission = row };
    }

    StoryPanel Way(int first, int count)
    {
        int at = Value - first - 1;
        var state = at < 0 ? PanelState.Closed : at < count ? PanelState.UnderWay : PanelState.Done;
        int chosen = first + Math.Clamp(at, 0, count - 1);
        return new(state, rows[chosen]?.Name ?? "", [.. Enumerable.Range(first, count).Select(MakeStep)])
        {
            Mission = state == PanelState.Closed ? null : rows[chosen],
            SkipsDialogue = at == 0,
        };
    }

    StoryStep MakeStep(int index)
    {
        var state = index + 1 < Value ? PanelState.Done : index + 1 == Value ? PanelState.UnderWay : PanelState.Closed;
        var shards = rows[index] is { } row ? Tables.GetShardLimit(row) : null;
        return new(index % MissionsPerChapter + 1, state, open[index]?.Eval ?? 0, shards,
            open[index]?.RemainShard ?? shards?.Limit ?? 0);
    }
}

public enum PanelState { Closed, UnderWay, Done }

/// <summary>A chapter on the map: a talk, five missions, five more, a talk. A difficulty may lack the talks.</summary>
/// <param name="Index">From 0 in its world.</param>
public sealed record ChapterProgress(int Index, int Stars, StoryPanel? Prologue, StoryPanel FirstHalf,
    StoryPanel SecondHalf, StoryPanel? Epilogue)
{
    public const int MostStars = StoryProgress.MissionsPerChapter * 3;

    public bool IsClosed => FirstHalf.State == PanelState.Closed;
}

/// <summary>A part of a chapter that is pressed as one.</summary>
/// <param name="Title">The name of the mission that a press starts, as a key.</param>
public sealed record StoryPanel(PanelState State, string Title, IReadOnlyList<StoryStep> Steps)
{
    /// <summary>What a press starts; of a talk, the mission that it belongs to. Null while it is closed.</summary>
    public MissionMaster? Mission { get; init; }

    /// <summary>What is said in a talk.</summary>
    public long? Dialogue { get; init; }

    /// <summary>Nobody says again before the first mission what the prologue has told.</summary>
    public bool SkipsDialogue { get; init; }
}

/// <summary>A mission on the map.</summary>
/// <param name="Number">In its chapter, from 1.</param>
/// <param name="Shards">The hero's shards that it gives, and how many a day.</param>
public sealed record StoryStep(int Number, PanelState State, int Stars, (long ItemId, int Limit)? Shards, int ShardsLeft);
