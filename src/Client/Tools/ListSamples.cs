using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Fills the gallery's page of widgets that show data.</summary>
public sealed class ListSamples : InterfaceComponent
{
    static readonly (int Id, int Type)[] Heroes =
        [(101, 1), (102, 1), (103, 1), (201, 2), (202, 2), (203, 2), (301, 3), (302, 3), (303, 3), (401, 4), (402, 4), (403, 4)];

    [Child] readonly UIListHandler items = null!;
    [Child("Heroes")] readonly UIListHandler roster = null!;
    [Child] readonly CostView shards = null!;
    [Child] readonly CostView gold = null!;
    [Child] readonly DropDown order = null!;
    [Child] readonly DropDown difficulty = null!;

    protected override void Started()
    {
        items.UpdateData([.. Enumerable.Range(0, 40).Select(i => 100001L + i % 3)]);
        roster.UpdateData([.. Heroes.Select(hero => new HeroMaster { Id = hero.Id, HeroBundleId = hero.Id, Type = hero.Type })]);
        shards.Show(300101, held: 44, needed: 40);
        gold.Show(100002, held: 1200, needed: 16000);
        order.SetOptions(["Rank", "Level", "Class"], 0);
        difficulty.SetOptions(["Easy", "Normal", "Hard"], 1);
        order.Toggle();
    }
}

/// <summary>An item with a number that follows from its place.</summary>
public sealed class SampleTile : ListItem<long>
{
    protected override void Show(long item) => GetInChildren<RewardTile>()!.Show(item, item % 7);
}

/// <summary>A hero with a level and stars that follow from his number; every fifth one is missing.</summary>
public sealed class SampleHero : ListItem<HeroMaster>
{
    protected override void Show(HeroMaster hero)
    {
        var portrait = Get<HeroPortrait>()!;
        if (hero.Id % 5 == 0) portrait.ShowMissing(hero);
        else portrait.Show(hero, (int)hero.Id % 6 + 1, (int)hero.Id % 60);
    }
}
