using System.Globalization;
using System.Text.RegularExpressions;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>
/// Looks for what can be built but makes no sense: numbers and texts that don't exist, missions without a battle, items that
/// nobody needs. Each finding names the file, the line, and the row and column of the table that comes from it.
/// </summary>
sealed partial class MasterCheck
{
    readonly MasterDraft draft;
    readonly MasterSurroundings around;
    readonly List<string> findings = [];

    MasterCheck(MasterDraft draft, MasterSurroundings around) => (this.draft, this.around) = (draft, around);

    public static IReadOnlyList<string> Run(MasterDraft draft, MasterSurroundings around)
    {
        var check = new MasterCheck(draft, around);
        check.FindRepeatedIds();
        check.FindMissingTexts();
        check.FindMissingRows();
        check.FindMissingBattles();
        check.FindMissingPictures();
        check.FindBrokenRules();
        check.FindUselessItems();
        return check.findings;
    }

    void Add(object row, string column, string message)
    {
        var type = row.GetType();
        object? id = (type.GetProperty("Id") ?? type.GetProperty("GroupId") ?? type.GetProperty("ItemId"))?.GetValue(row);
        findings.Add(draft.PlaceOf(row).Fault($"{type.Name} {id}.{column}: {message}").Message);
    }

    void FindRepeatedIds()
    {
        foreach (var table in MasterDraft.Classes)
            if (table.GetProperty("Id") is { } id)
                foreach (var same in draft.Of(table).Cast<object>().GroupBy(id.GetValue).Where(same => same.Count() > 1))
                    Add(same.Last(), "Id", "is there twice");
    }

    void FindMissingTexts()
    {
        foreach (var table in MasterDraft.Classes)
            foreach (var column in table.GetProperties().Where(column => column.PropertyType == typeof(string)))
                foreach (object row in draft.Of(table))
                    if (column.GetValue(row) is string text && TextKey().IsMatch(text) && !around.Texts.Contains(text))
                        Add(row, column.Name, $"there is no text {text}");
    }

    [GeneratedRegex(@"^#\w+$")]
    private static partial Regex TextKey();

    void FindMissingRows()
    {
        var known = new Dictionary<(Type, string), HashSet<object?>>();
        foreach (var (table, columns, target, key) in MasterReferences.All)
        {
            if (!known.TryGetValue((target, key), out var values)) known[(target, key)] = values = Values(target, key);
            foreach (string name in columns)
            {
                var column = table.GetProperty(name)!;
                foreach (object row in draft.Of(table))
                    if (column.GetValue(row) is { } value && !values.Contains(Number(value)))
                        Add(row, name, $"{value} is not in {target.Name}");
            }
        }

        HashSet<object?> Values(Type table, string key) =>
            [.. draft.Of(table).Cast<object>().Select(table.GetProperty(key)!.GetValue)
                .Select(value => value == null ? null : (object)Number(value))];
    }

    static long Number(object value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    void FindMissingBattles()
    {
        foreach (var same in draft.Of<MissionMaster>().GroupBy(mission => mission.ClientMissionId)
            .Where(same => same.Count() > 1))
            Add(same.Last(), nameof(MissionMaster.ClientMissionId), $"another mission has the battle {same.Key}");
        foreach (var mission in draft.Of<MissionMaster>().Where(mission => mission.ClientMissionId > short.MaxValue))
            Add(mission, nameof(mission.ClientMissionId), $"messages can't carry a number above {short.MaxValue}");
        foreach (var mission in draft.Of<MissionMaster>())
            if (!around.Battles.Contains(mission.ClientMissionId))
                Add(mission, nameof(mission.ClientMissionId), $"there is no battle {mission.ClientMissionId}");
        foreach (var hero in draft.Of<HeroMaster>())
            foreach (long? gear in new[] { hero.Gear1ActionId, hero.Gear2ActionId, hero.Gear3ActionId, hero.Gear4ActionId })
                if (!around.Actions.Contains((int?)gear)) Add(hero, "GearActionId", $"the battles have no action {gear}");
        foreach (var way in draft.Of<HeroSkillMaster>())
            if (!around.Actions.Contains(way.ActionId))
                Add(way, nameof(way.ActionId), $"the battles have no action {way.ActionId}");
        foreach (var enemy in draft.Of<EnemyMaster>())
            if (!around.Creeps.Contains(enemy.BundleId))
                Add(enemy, nameof(enemy.BundleId), $"the battles have no creep {enemy.BundleId}");
    }

    /// <summary>Shards and heroes are pictured by the heroes' own portraits.</summary>
    void FindMissingPictures()
    {
        foreach (var item in draft.Of<ItemMaster>())
            if (item.Type is not (ItemTypes.Shards or ItemTypes.Hero) && !around.Pictures.Contains($"{item.IconId}"))
                Add(item, nameof(item.IconId), "it has no picture");
    }

    IEnumerable<RewardLineupMaster> Lineup(long group) => draft.Of<RewardLineupMaster>().Where(row => row.GroupId == group);
}
