using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A card of the roster.</summary>
/// <param name="Owned">Null for a hero whom the player lacks.</param>
/// <param name="Shards">How many shards of him there are.</param>
/// <param name="Needed">How many the next rank needs, or to recruit him; 0 when there is no further rank.</param>
/// <param name="IsReady">There are enough of them.</param>
public sealed record RosterEntry(HeroMaster Hero, UserHeroSummaryT? Owned, long Shards, long Needed, bool IsReady)
{
    public long Id => Hero.Id;
    public bool CanRecruit => Owned is null && IsReady;

    /// <summary>All heroes that there are.</summary>
    public static IEnumerable<RosterEntry> All() => TeamLesson.Arrange(App.Tables.Of<HeroMaster>().Select(Of));

    static RosterEntry Of(HeroMaster hero)
    {
        var owned = Heroes.Instance.FindSummary(hero.Id);
        var cost = owned is null ? HeroCosts.Recruit(App.Tables, hero) : HeroCosts.NextRank(App.Tables, hero, owned.Rank);
        long shards = App.Player.Held(hero.ShardId ?? 0), needed = cost?.Materials.FirstOrDefault().Number ?? 0;
        return new(hero, owned, shards, needed, IsReady: cost is not null && shards >= needed);
    }
}

/// <summary>The ways in which the roster can be ordered.</summary>
public enum RosterOrder
{
    LowestRank = 1,
    HighestRank = 2,
    LowestLevel = 3,
    HighestLevel = 4,
}

/// <summary>Which heroes the roster shows, and in which order.</summary>
/// <param name="HeroClass">0 for all.</param>
public readonly record struct RosterView(int HeroClass, RosterOrder Order)
{
    /// <summary>Who can be recruited now comes first, then those whom the player has.</summary>
    public IEnumerable<RosterEntry> Arrange(IEnumerable<RosterEntry> entries)
    {
        var (heroClass, order) = this;
        return entries.Where(entry => heroClass == 0 || entry.Hero.Type == heroClass)
            .OrderByDescending(static entry => entry.CanRecruit)
            .ThenByDescending(static entry => entry.Owned is not null)
            .ThenByDescending(entry => entry.Owned is { } hero ? ValueOf(hero, order) : 0)
            .ThenByDescending(static entry => entry.Owned?.Level ?? entry.Shards);
    }

    static long ValueOf(UserHeroSummaryT hero, RosterOrder order) => order switch
    {
        RosterOrder.LowestRank => -hero.Rank,
        RosterOrder.HighestRank => hero.Rank,
        RosterOrder.LowestLevel => -hero.Level,
        _ => hero.Level,
    };
}
