using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>The worlds, who is met there, and what is said.</summary>
static class StoryTables
{
    /// <summary>When a mission's dialogue is held.</summary>
    public const int Before = 1, After = 2;

    const int Left = 1, Right = 2;

    public static void Add(MasterDraft draft, MasterSources sources)
    {
        foreach (var row in sources.Read<WorldRow>("worlds"))
            draft.Add(row.Place, new WorldMaster { Id = row.Id, Name = $"#world_name_{row.Id}", MissionType = row.Type });
        foreach (var row in sources.Read<FeatureRow>("features"))
            draft.Add(row.Place, new FeatureMaster { Id = row.Id, Name = row.Name, RequiredLevel = row.Level });
        foreach (var row in sources.Read<EnemyRow>("enemies"))
            draft.Add(row.Place, new EnemyMaster
            {
                Id = row.Id,
                Name = $"#creep_name_{row.Id}",
                Type = row.Type,
                BundleId = row.Id,
            });
        var speakers = sources.Read<SpeakerRow>("speakers");
        foreach (var row in speakers)
            draft.Add(row.Place, new NpcMaster { Id = row.Id, Name = $"#{row.Text}", BundleId = row.Name });
        foreach (var dialogue in sources.Read<DialogueRow>("dialogues").GroupBy(row => row.Group))
            foreach (var (index, row) in dialogue.Index()) draft.Add(row.Place, Line(row, index + 1, dialogue.First().Speaker));

        DialogueMaster Line(DialogueRow row, int number, string first)
        {
            var line = new DialogueMaster
            {
                GroupId = row.Group,
                ModeId = row.When == "before" ? Before : After,
                WorldId = 1,
                GroupNo = 1,
                SequenceNo = number,
                Text = $"#dialogue_{row.Group}_{number}",
                ExpressionType = row.Mood,
                BackgroundImage = $"w1z{row.Chapter}BG",
                // Friends face each other.
                CharacterPosition = row.Speaker == first ? Left : Right,
            };
            if (speakers.FirstOrDefault(speaker => speaker.Name == row.Speaker) is { } speaker) line.NpcId = speaker.Id;
            else if (!long.TryParse(row.Speaker, out long id)) throw row.Place.Fault($"nobody knows '{row.Speaker}'");
            else if (draft.Of<EnemyMaster>().Exists(enemy => enemy.Id == id)) line.EnemyId = id;
            else line.CharacterId = id;
            return line;
        }
    }
}
