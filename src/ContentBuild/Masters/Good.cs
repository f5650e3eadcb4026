using System.Globalization;
using System.Text.RegularExpressions;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Something that is given.</summary>
/// <param name="Chance">1 for what is given surely; all others together make 1.</param>
readonly record struct Good(long Item, int Number, double Chance);

/// <summary>
/// Reads what is given, written as "plum 5, nails1 2@13": a number behind @ is the chance in percent. "gold*4" is four times the
/// mission's gold; "shards" and "heroes" stand for those of all heroes, each as likely as the others.
/// </summary>
sealed partial class Goods
{
    readonly Dictionary<string, long> items;
    readonly IReadOnlyList<HeroRow> heroes;

    public Goods(IReadOnlyList<ItemRow> rows, IReadOnlyList<HeroRow> heroes)
    {
        this.heroes = heroes;
        items = Sheet.Index(rows, row => row.Name, row => row.Place).ToDictionary(row => row.Key, row => row.Value.Id);
        foreach (var hero in heroes)
        {
            items.Add($"shards-{hero.Id}", ItemTables.ShardsOf(hero.Id));
            items.Add($"hero-{hero.Id}", ItemTables.HeroItemOf(hero.Id));
        }
    }

    public long Find(Place place, string name) =>
        items.TryGetValue(name, out long id) ? id : throw place.Fault($"there is no item '{name}'");

    /// <param name="gold">What the mission gives.</param>
    /// <param name="material">Stands for "$material".</param>
    public IReadOnlyList<Good> Read(Place place, string text, int gold = 0, string material = "")
    {
        var chances = new OrderedDictionary<(long Item, int Number), double>();
        foreach (string part in text.Replace("$material", material).Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            var match = Part().Match(part);
            if (!match.Success) throw place.Fault($"'{part}' isn't written as an item and its number");
            int number = int.Parse(match.Groups["number"].Value, CultureInfo.InvariantCulture);
            if (match.Groups["sign"].Value == "*") number = Growth.Tidy(gold * number);
            double chance = match.Groups["chance"].Success
                ? double.Parse(match.Groups["chance"].Value, CultureInfo.InvariantCulture) / 100
                : 1;
            string[] names = Names(match.Groups["name"].Value);
            foreach (string name in names)
            {
                var good = (Find(place, name), number);
                chances[good] = Math.Round(chances.GetValueOrDefault(good) + chance / names.Length, 6);
            }
        }
        return [.. chances.Select(good => new Good(good.Key.Item, good.Key.Number, good.Value))];
    }

    /// <summary>What a single item is, and how many of it.</summary>
    public Good ReadOne(Place place, string text) =>
        Read(place, text) is [var only] ? only : throw place.Fault($"'{text}' should be one item and its number");

    string[] Names(string name) => name switch
    {
        "shards" => [.. heroes.Select(hero => $"shards-{hero.Id}")],
        "heroes" => [.. heroes.Select(hero => $"hero-{hero.Id}")],
        _ => [name],
    };

    [GeneratedRegex(@"^(?<name>[^\s*]+)(?<sign>[ *])(?<number>\d{1,9})(@(?<chance>\d+(\.\d+)?))?$")]
    private static partial Regex Part();
}
