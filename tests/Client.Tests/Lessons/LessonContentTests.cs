using System.Text.RegularExpressions;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>The lessons as they are written name nothing that isn't there.</summary>
public sealed partial class LessonContentTests : IDisposable
{
    static readonly string Content = ContentFolder.Roots[0], Source = Path.Join(Content, "..", "src", "Client");

    readonly ClientFixture game = new();
    readonly TutorialFlow flow;

    public LessonContentTests() => flow = game.Scene.Templates.Load<TutorialFlow>("lessons/flow");

    public void Dispose() => game.Dispose();

    IEnumerable<Lesson> Lessons => flow.Lessons.Append(flow.NameInput!);

    [Fact]
    public void EveryTextIsWritten()
    {
        var written = Files("texts", "*.txt").SelectMany(File.ReadLines).Where(static line => line.StartsWith('#'))
            .Select(static line => line.Trim()).ToHashSet();
        var wanted = Lessons.SelectMany(static lesson => (IEnumerable<string>)
            [lesson.Hint, lesson.Praise, .. lesson.Speech,
                .. lesson.Reactions.SelectMany(static reaction => new[] { reaction.Hint, reaction.Notice })]);
        string[] missing = [.. wanted.Where(text => text.Length > 0 && !written.Contains(text))];
        Assert.Empty(missing);
    }

    /// <summary>Some are numbered by what they show, as in Hero401.</summary>
    [Fact]
    public void EveryControlHasAName()
    {
        var names = Files("ui", "*.xml").SelectMany(file => NamedInMarkup().Matches(File.ReadAllText(file)))
            .Concat(Directory.EnumerateFiles(Source, "*.cs", SearchOption.AllDirectories)
                .SelectMany(file => NamedInCode().Matches(File.ReadAllText(file))))
            .Select(static match => match.Groups[1].Value).Concat(Enum.GetNames<MessageBox.Buttons>())
            .Concat(Files("ui", "*.xml").Select(static file => Path.GetFileNameWithoutExtension(file))).ToHashSet();
        var wanted = Lessons.SelectMany(static lesson => lesson.At.Concat(lesson.Reactions.SelectMany(static reaction =>
            reaction.At))).SelectMany(static path => path.Split('/'));
        string[] missing = [.. wanted.Where(name => !names.Contains(name) && !names.Contains(name.TrimEnd([.. "0123456789"])))];
        Assert.Empty(missing);
    }

    [Fact]
    public void WhatTheLessonsAreAboutExists()
    {
        var battles = BattleData.Load();
        var tables = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));
        Assert.All([flow.StartingMissionID, flow.BossMissionID, flow.FirstMissionID],
            id => Assert.NotNull(battles.GetData<MissionData>(id)));
        Assert.All(flow.StartingHeroes.Concat(flow.BossHeroes), hero => Assert.NotNull(battles.GetData<HeroMstData>(hero.Hero)));
        Assert.NotNull(tables.Of<HeroMaster>().Find(flow.TutorialHeroMetaID));
        Assert.NotNull(tables.Of<ShopMaster>().Find(flow.ShopID));
    }

    /// <summary>A step that only waits must hear of something, and one that goes elsewhere must find it.</summary>
    [Fact]
    public void EveryStepHasAWayOn()
    {
        Assert.Equal(Enum.GetValues<TutorialComponents>().Order(), flow.Lessons.Select(static lesson => lesson.Step).Order());
        var own = flow.Lessons.TakeWhile(static lesson => lesson.Step != TutorialComponents.MISSION_T1_PREDIALOGUE_BEGIN);
        Assert.All(flow.Lessons.Except(own).SkipLast(1),
            static lesson => Assert.True(lesson.Reactions.Count + lesson.Speech.Count > 0, $"{lesson.Step}"));
    }

    [Fact]
    public void WhoNamesTheStepOfTheNameWaitsForIt()
    {
        game.AddRoot();
        Assert.Equal("", flow.ApplyUIToActualFields());
        var step = Assert.IsType<ScreenLesson>(flow.Steps["NAMEINPUT"]);
        Assert.DoesNotContain("NAMEINPUT", flow.Sequence);
        step.OnEnter(null, []);
        Assert.Equal("#lesson_name", step.Hint);
        App.EventSystem.Broadcast(ConstEvents.NameEntry_Finish, this);
        step.OnExit(null, []);
        Assert.Equal("", step.Hint);
    }

    static IEnumerable<string> Files(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Join(Content, folder), pattern, SearchOption.AllDirectories);

    [GeneratedRegex("""(?:\bid="|<Template name="|<)(\w+)""")]
    private static partial Regex NamedInMarkup();

    [GeneratedRegex("""Name = \$?"(\w+)""")]
    private static partial Regex NamedInCode();
}
