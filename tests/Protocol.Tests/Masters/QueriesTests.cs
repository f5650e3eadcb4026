using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Protocol.Tests;

public class QueriesTests
{
    static readonly MasterTables tables = MakeTables();

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 10161, 2)]
    [InlineData(20, 10161, 21)]
    public void GearFightsAtTheLevelThatItsPageShows(int level, uint action, uint actionLevel) =>
        Assert.Equal((action, actionLevel),
            HeroActions.GetActionInfoFromGear(tables.GetHeroMaster(101)!, new() { Id = 9001, Level = level }));

    [Fact]
    public void AHeroBringsOnlyWhatItHas()
    {
        var hero = new UserHeroT
        {
            Id = 101,
            Skill1 = new() { ModId = 7, Level = 3 },
            Skill2 = new() { ModId = 8, Level = 1 },
            Skill3 = new() { ModId = 99, Level = 1 },
            Head = new() { Id = 9002, Level = 5 },
            Weapon = new() { Id = 9001, Level = 4 },
            Legs = new() { Id = 123456, Level = 4 },
        };

        Assert.Equal([(10121u, 3u)], tables.GetSkillActions(hero));
        Assert.Equal([(10161u, 5u)], tables.GetGearActions(hero));
    }

    [Fact]
    public void AMissionNamesItsItemsOnceAndTheLimitOfItsShards()
    {
        var mission = tables.GetMissionMaster(1)!;

        Assert.Equal([100002L, 500011, 300101], tables.GetMissionRewards(mission));
        Assert.Equal((300101L, 5), tables.GetShardLimit(mission));
        Assert.Null(tables.GetShardLimit(tables.GetMissionMaster(2)!));
    }

    [Fact]
    public void NumbersOfHeroesLeadToEachOther()
    {
        Assert.Equal((101, 1101u), (tables.GetHeroMetaID(1101), tables.GetHeroMstID(101)));
        Assert.Equal((0, 0u), (tables.GetHeroMetaID(5), tables.GetHeroMstID(102)));
        Assert.Equal(101, tables.GetHeroOfShard(300101)?.Id);
    }

    [Theory]
    [InlineData(1, "btn_02_green")]
    [InlineData(2, "btn_02_yellow")]
    [InlineData(3, "btn_02_green")]
    public void AButtonThatBuysHasTheColourOfItsKind(int type, string sprite) =>
        Assert.Equal(sprite, ShopQueries.GetShopButton(type));

    static MasterTables MakeTables()
    {
        var made = new MasterTables();
        made.Set<HeroMaster>(
        [
            new()
            {
                Id = 101,
                HeroBundleId = 1101,
                ShardId = 300101,
                Gear1Id = 9001,
                Gear1ActionId = 10161,
                Gear2Id = 9002,
                Gear2ActionId = 0,
            },
            new() { Id = 102 },
        ]);
        made.Set<HeroSkillMaster>([new() { Id = 7, ActionId = 10121 }, new() { Id = 8 }]);
        made.Set<MissionMaster>([new() { Id = 1, LootId = 11 }, new() { Id = 2 }]);
        made.Set<LootMaster>(
        [
            new() { GroupId = 11, RewardGroupId = 21 },
            new() { GroupId = 11, RewardGroupId = 22, LineupLimitType = 2, LineupLimit = 5 },
        ]);
        made.Set<RewardMaster>([new() { GroupId = 21, LineupId = 31 }, new() { GroupId = 21, LineupId = 32 },
            new() { GroupId = 22, LineupId = 33 }]);
        made.Set<RewardLineupMaster>(
        [
            new() { GroupId = 31, ItemId = 100002 }, new() { GroupId = 32, ItemId = 500011 },
            new() { GroupId = 32, ItemId = 100002 },
            new() { GroupId = 33, ItemId = 300101 },
        ]);
        return made;
    }
}
