using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Food that the player has chosen for a hero, and the level to which it leads. The server takes no more than is needed.
/// </summary>
public sealed class LevelPlan(HeroGrowth growth, UserHeroT hero, IEnumerable<Food> foods)
{
    readonly Dictionary<long, Food> foods = foods.ToDictionary(static food => food.ItemId);
    readonly Dictionary<long, int> chosen = [];

    /// <summary>For each kind, the numbers from which a step led up that still counts.</summary>
    readonly Dictionary<long, Stack<int>> steps = [];

    /// <summary>What the hero will have eaten, all his life included.</summary>
    public long Exp => hero.Exp + chosen.Sum(entry => entry.Value * foods[entry.Key].Gain);

    public int MaxLevel { get; } = growth.MaxLevel((int)hero.Rank);
    public int Level => Math.Min(growth.LevelAt(Exp), Math.Max(MaxLevel, (int)hero.Level));

    /// <summary>How much of the way from that level to the next is done. At the highest one of the rank the way ends.</summary>
    public float Share => IsFull ? 0 : growth.ShareAt(Exp);

    /// <summary>Experience that the hero's rank still has room for.</summary>
    public long Remaining => growth.MaxExp((int)hero.Rank) - Exp;

    public bool IsFull => Remaining <= 0;
    public bool IsEmpty => chosen.Values.All(static number => number == 0);

    /// <summary>In the order of the foods, in which he eats them.</summary>
    public IEnumerable<(long ItemId, long Num)> Chosen =>
        foods.Keys.Where(item => Count(item) > 0).Select(item => (item, (long)Count(item)));

    /// <summary>What the hero eats of it. Once his rank has no room any more, the player keeps the rest.</summary>
    public IReadOnlyList<(Food Food, long Num)> Eaten
    {
        get
        {
            long room = growth.MaxExp((int)hero.Rank) - hero.Exp;
            var eaten = new List<(Food Food, long Num)>();
            foreach (var (item, num) in Chosen)
            {
                var food = foods[item];
                long needed = Math.Min(num, (room + food.Gain - 1) / food.Gain);
                if (needed <= 0) break;
                room -= needed * food.Gain;
                eaten.Add((food, needed));
            }
            return eaten;
        }
    }

    /// <summary>Experience of the last piece for which his rank has no room.</summary>
    public long Lost => Math.Max(0, hero.Exp + Eaten.Sum(static food => food.Num * food.Food.Gain) - growth.MaxExp((int)hero.Rank));

    public int Count(long item) => chosen.GetValueOrDefault(item);
    public bool CanAdd(long item) => !IsFull && Count(item) < foods[item].Held;

    public void Add(long item)
    {
        if (CanAdd(item)) Set(item, Count(item) + 1);
    }

    public void Remove(long item) => Set(item, Math.Max(0, Count(item) - 1));

    /// <summary>As many as the hero can use; one more where they fit exactly.</summary>
    public void AddAll(long item)
    {
        if (!CanAdd(item)) return;
        var food = foods[item];
        Set(item, (int)Math.Min(Count(item) + Remaining / food.Gain + 1, food.Held));
    }

    /// <summary>Back to the number before the last step up.</summary>
    public void Cancel(long item)
    {
        if (steps.TryGetValue(item, out var ups) && ups.TryPeek(out int last)) Set(item, last);
    }

    void Set(long item, int number)
    {
        if (!steps.TryGetValue(item, out var ups)) steps[item] = ups = new();
        if (number > Count(item)) ups.Push(Count(item));
        while (ups.TryPeek(out int last) && last >= number) ups.Pop();
        chosen[item] = number;
    }
}

/// <summary>Something that gives heroes experience.</summary>
/// <param name="Held">How many the player has.</param>
/// <param name="Gain">Experience that one gives.</param>
public sealed record Food(long ItemId, string Name, long Held, long Gain)
{
    /// <summary>All kinds; those that the player has come first, the richest at the top.</summary>
    public static List<Food> All() => [.. App.Tables.Of<ItemMaster>()
        .Where(static item => item is { Param0Desc: ItemTypes.GivesExperience, Param0: > 0 })
        .Select(static item => new Food(item.Id, item.Name, App.Player.Held(item.Id), item.Param0!.Value))
        .OrderByDescending(static food => food.Held > 0).ThenByDescending(static food => food.Gain)];
}
