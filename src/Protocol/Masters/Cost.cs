namespace Tamrel.Vorsk.GameData.Model;

/// <summary>One thing that something costs.</summary>
/// <param name="ItemId">An item, gold too; 0 for the level of the hero, which is only asked for.</param>
public readonly record struct Need(long ItemId, long Number)
{
    public bool IsHeroLevel => ItemId == 0;
    public bool IsGold => ItemId == ItemIds.Gold;

    public static Need HeroLevel(int level) => new(0, level);
    public static Need Gold(long number) => new(ItemIds.Gold, number);

    /// <param name="held">How much of an item there is.</param>
    public long Held(long heroLevel, Func<long, long> held) => IsHeroLevel ? heroLevel : held(ItemId);
}

/// <summary>What something costs, in the order in which a lack of it is told.</summary>
public sealed class Cost
{
    public static readonly Cost Nothing = new();

    public Cost(params IEnumerable<Need> needs) => Needs = [.. needs.Where(static need => need.Number > 0)];

    /// <summary>Without those that ask for nothing.</summary>
    public IReadOnlyList<Need> Needs { get; }

    public int HeroLevel => (int)NumberOf(0);
    public long Gold => NumberOf(ItemIds.Gold);

    /// <summary>All but the level and gold.</summary>
    public IEnumerable<Need> Materials => Needs.Where(static need => need is { IsHeroLevel: false, IsGold: false });

    /// <summary>The first thing that there isn't enough of; null if it can be paid.</summary>
    public Need? FindLack(long heroLevel, Func<long, long> held)
    {
        foreach (var need in Needs)
            if (need.Held(heroLevel, held) < need.Number) return need;
        return null;
    }

    long NumberOf(long itemId) => Needs.FirstOrDefault(need => need.ItemId == itemId).Number;
}
