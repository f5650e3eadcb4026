using System.Globalization;
using KelGameLogic;

namespace Core;

/// <summary>The first lessons: their steps in order, and what they are about. They stand in content/lessons.</summary>
public sealed class TutorialFlow : Asset
{
    const string NameInputStep = "NAMEINPUT";
    readonly Dictionary<string, TutorialComponent> steps = [];

    public uint Version { get; set; }

    /// <summary>The film that comes first; null for none.</summary>
    public VideoContent? PrologueVideo { get; set; }
    public uint PrologueDialogueID { get; set; }

    /// <summary>The battle of the first lesson, and that against the first boss.</summary>
    public uint StartingMissionID { get; set; }
    public uint BossMissionID { get; set; }

    /// <summary>The battle of the story that the lessons lead to.</summary>
    public uint FirstMissionID { get; set; }

    public List<LessonHero> StartingHeroes { get; set; } = [];
    public List<LessonHero> BossHeroes { get; set; } = [];

    /// <summary>Who is taken into the team and gets better gear.</summary>
    public long TutorialHeroMetaID { get; set; }

    /// <summary>The crate that is opened.</summary>
    public long ShopID { get; set; }

    /// <summary>What happens in the steps, in their order.</summary>
    public List<Lesson> Lessons { get; set; } = [];

    /// <summary>
    /// What happens while the player types his name. It isn't one of the steps in order: only who names it goes there.
    /// </summary>
    public Lesson? NameInput { get; set; }

    /// <summary>Steps in which a player who was away goes on.</summary>
    public List<TutorialComponents> ResumedAt { get; set; } = [];

    public IReadOnlyList<string> Sequence { get; private set; } = [];
    public IReadOnlyList<string> Checkpoints { get; private set; } = [];
    public IReadOnlyDictionary<string, TutorialComponent> Steps => steps;

    /// <summary>Leads through the lessons at present.</summary>
    public TutorialFlowRunner? FlowRunner { get; set; }

    public IReadOnlyList<HeroData> StartingTeamHeroList => [.. StartingHeroes.Select(hero => hero.ToHeroData())];
    public IReadOnlyList<HeroData> BossTeamHeroList => [.. BossHeroes.Select(hero => hero.ToHeroData())];

    /// <returns>What is wrong with the lessons as they are written; empty if nothing is.</returns>
    public string ValidateFields()
    {
        if (Lessons.Count == 0) return "The sequence is empty.";
        if (Lessons.FindIndex(lesson => lesson.Step == TutorialComponents.END) != Lessons.Count - 1)
            return "The sequence list should have END sequence as the last.";
        if (ResumedAt.Count == 0) return "The checkpoints list is empty. There must be at least END TutorialComponent included.";
        return ResumedAt.Contains(TutorialComponents.END)
            ? "" : "Could not find END TutorialComponent inside the checkpoints. It is required.";
    }

    /// <summary>Makes the steps anew. Nothing changes if the lessons have a fault.</summary>
    /// <returns>The fault; empty for none.</returns>
    public string ApplyUIToActualFields()
    {
        if (ValidateFields() is { Length: > 0 } fault) return fault;
        steps.Clear();
        Sequence = [.. Lessons.Select(lesson => lesson.Step.ToString())];
        Checkpoints = [.. ResumedAt.Select(step => step.ToString())];
        foreach (var lesson in Lessons)
        {
            string name = lesson.Step.ToString();
            if (steps.ContainsKey(name)) continue;
            steps[name] = LessonSteps.Make(this, lesson);
            steps[name].OnInit();
        }
        if (NameInput is { } asked) steps[NameInputStep] = new ScreenLesson(this, asked, NameInputStep);
        return "";
    }

    /// <summary>The flow as a document, for tools.</summary>
    public Dictionary<string, object?> Serialize() => new()
    {
        ["version"] = Version.ToString(CultureInfo.InvariantCulture),
        ["steps"] = steps.ToDictionary(step => step.Key, step => (object?)step.Value.Serialize()),
        ["sequence"] = Sequence,
        ["checkpoints"] = Checkpoints,
    };

    public string SerializeToJSON() => JsonText.ToJson(Serialize());

    /// <summary>Names a step in reports, as in v3_5_DLCDOWNLOAD.</summary>
    public string ToAnalyticsFormat(int index) => $"v{Version}_{index}_{Sequence[index]}";
}

/// <summary>Somebody who fights in the battles of the lessons.</summary>
[Authored]
public sealed class LessonHero
{
    public uint Hero { get; set; }
    public uint Level { get; set; } = 1;
    public uint Rank { get; set; } = 1;

    public HeroData ToHeroData() => new() { HeroID = Hero, HeroLevel = Level, HeroRank = Rank };
}
