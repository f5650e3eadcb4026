using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>What the map offers to players who have come so far.</summary>
public sealed class StoryProgressTests
{
    const int Missions = 30;

    readonly MasterTables tables = new();

    public StoryProgressTests() => tables.Set<MissionMaster>([
        .. from difficulty in Enumerable.Range(1, 3)
           from world in Enumerable.Range(1, 3)
           from index in Enumerable.Range(0, Missions)
           select new MissionMaster
           {
               Id = IdOf(difficulty, world, index),
               Type = 1,
               Difficulty = difficulty,
               WorldId = world,
               ChapterId = (world - 1) * 3 + index / 10 + 1,
               ZoneId = index % 10 + 1,
               Name = $"m{index + 1}",
               // Only the easiest difficulty tells the story.
               DialogueGroupId = difficulty == 1 && index % 10 is 0 or 9 ? 1000 + index : null,
           },
    ]);

    static long IdOf(int difficulty, int world, int index) => difficulty * 10000 + world * 100 + index;

    /// <param name="won">How many missions were won, over all worlds. The next one is open then.</param>
    static ResponseGetStoryMissionsT List(int won, int difficulty = 1, int worlds = 1) => new()
    {
        ChapterList = [.. Enumerable.Range(0, worlds * 3).Select(chapter => new StoryMissionChapterT
        {
            MissionList = [.. Enumerable.Range(chapter * 10, 10).Where(index => index <= won)
                .Select(index => new StoryMissionT
                {
                    Id = IdOf(difficulty, index / Missions + 1, index % Missions),
                    Eval = index < won ? 2 : 0,
                })],
        })],
    };

    /// <summary>
    /// For each chapter its four parts: what was done (d), where the player goes on (u), what is closed (c), and none (-).
    /// </summary>
    static string Picture(StoryProgress progress) => string.Join(" ", progress.Chapters.Select(chapter =>
        string.Concat(new[] { chapter.Prologue, chapter.FirstHalf, chapter.SecondHalf, chapter.Epilogue }
            .Select(panel => panel?.State switch
            {
                null => '-',
                PanelState.Done => 'd',
                PanelState.UnderWay => 'u',
                _ => 'c',
            }))));

    [Theory]
    [InlineData(0, 1, "uucc cccc cccc")]
    [InlineData(1, 2, "ducc cccc cccc")]
    [InlineData(5, 6, "dduc cccc cccc")]
    [InlineData(6, 7, "dduc cccc cccc")]
    [InlineData(10, 11, "dddu uucc cccc")]
    [InlineData(11, 12, "dddd ducc cccc")]
    [InlineData(29, 30, "dddd dddd dduc")]
    [InlineData(30, 31, "dddd dddd dddu")]
    public void PartsOpenOneAfterTheOther(int won, int value, string picture)
    {
        var progress = new StoryProgress(tables, List(won), difficulty: 1, world: 1);
        Assert.Equal((value, picture), (progress.Value, Picture(progress)));
    }

    [Fact]
    public void ADifficultyWithoutTalksHasTheSameWays()
    {
        Assert.Equal("-du- -cc- -cc-", Picture(new(tables, List(7, difficulty: 2), difficulty: 2, world: 1)));
        Assert.Equal("-cc- -cc- -cc-", Picture(new(tables, new(), difficulty: 3, world: 1)));
    }

    [Fact]
    public void APressStartsTheNextMissionOrTheLastOneOfItsWay()
    {
        var chapter = new StoryProgress(tables, List(6), difficulty: 1, world: 1).Chapters[0];
        Assert.Equal(("m5", "m7"), (chapter.FirstHalf.Mission?.Name, chapter.SecondHalf.Mission?.Name));
        Assert.Equal(("m5", "m7"), (chapter.FirstHalf.Title, chapter.SecondHalf.Title));
        Assert.Equal((1000L, "m1"), (chapter.Prologue!.Dialogue, chapter.Prologue.Mission!.Name));
        Assert.Equal(12, chapter.Stars);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(29, 1)]
    [InlineData(30, 2)]
    [InlineData(60, 3)]
    [InlineData(90, 3)]
    public void TheMapOpensInTheWorldInWhichThePlayerGoesOn(int won, int world)
    {
        var list = List(won, worlds: 3);
        Assert.Equal(world, StoryProgress.GetLatestWorld(list, worlds: 3));
        Assert.Equal(Math.Min(won - (world - 1) * Missions, Missions) + 1,
            new StoryProgress(tables, list, difficulty: 1, world).Value);
    }

    [Fact]
    public void WhatIsSaidBeforeTheFirstMissionWasHeardInThePrologue()
    {
        Assert.True(new StoryProgress(tables, List(0), difficulty: 1, world: 1).Chapters[0].FirstHalf.SkipsDialogue);
        Assert.False(new StoryProgress(tables, List(1), difficulty: 1, world: 1).Chapters[0].FirstHalf.SkipsDialogue);
    }
}
