using KelGameLogic;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>What a hero's page shows is what he brings into a battle.</summary>
public sealed class HeroValuesTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly Random random = new(5);

    public void Dispose() => game.Dispose();

    [Fact]
    public void HeroesBeginABattleWithTheValuesOfTheirPages()
    {
        var data = BattleData.Load();
        var power = new HeroPower(App.Tables, data);
        foreach (var master in App.Tables.Of<HeroMaster>().ToList())
        {
            var hero = AnyHero(master);
            var battle = new GameLogicFacade(data);
            var room = BattleData.Room();
            room.PlayerInfoDataList[0].HeroList = [power.GenerateHeroData(hero)!];
            Assert.True(battle.StartBattle(room, snapshotCount: 4));
            battle.StepTo(++battle.ServerStep);

            var stats = battle.Current.Find<HeroState>(battle.Heroes[0].Id)!.Stats;
            var (own, gear) = (HeroValues.Of(master, hero.Level, hero.Rank), power.GetTotalGearState(hero));
            int[] shown =
            [
                own.Hp + gear.Hp, own.PhysicalAttack + gear.PhysicalAttack, own.PhysicalDefence + gear.PhysicalDefence,
                own.DigitalAttack + gear.MagicalAttack, own.DigitalDefence + gear.MagicalDefence,
            ];
            int[] fought = [(int)stats.MaxHP, stats.PhysicAtk.ToInt(), stats.PhysicDef.ToInt(),
                stats.MagicAtk.ToInt(), stats.MagicDef.ToInt()];
            // The page leaves out the fractions of both parts.
            Assert.All(fought.Zip(shown), static pair => Assert.InRange(pair.First - pair.Second, 0, 1));
        }
    }

    [Fact]
    public void GearAddsWhatItsTabShows()
    {
        var power = new HeroPower(App.Tables, BattleData.Load());
        foreach (var master in App.Tables.Of<HeroMaster>().ToList())
            for (int level = 1; level <= HeroCosts.MaxGearLevel; level++)
            {
                var hero = AnyHero(master);
                (hero.Weapon.Level, hero.Head.Level, hero.Body.Level, hero.Legs.Level) = (level, level, level, level);
                var shown = HeroSteps.GearOf(hero).SelectMany(gear => GearBonus.Of(gear!.Id, level))
                    .ToLookup(static bonus => bonus.Name, static bonus => bonus.Value);
                var gear = power.GetTotalGearState(hero);
                Assert.Equal(
                    (shown["#HP"].Sum(), shown["#PHYSICALATTACK"].Sum(), shown["#PHYSICALDEFENCE"].Sum(),
                        shown["#DIGITALATTACK"].Sum(), shown["#DIGITALDEFENCE"].Sum()),
                    (gear.Hp, gear.PhysicalAttack, gear.PhysicalDefence, gear.MagicalAttack, gear.MagicalDefence));
            }
    }

    UserHeroT AnyHero(HeroMaster master) => new()
    {
        Id = master.Id,
        Level = random.Next(1, 61),
        Rank = random.Next(1, 7),
        Weapon = new() { Id = master.Gear1Id!.Value, Level = random.Next(0, 21) },
        Head = new() { Id = master.Gear2Id!.Value, Level = random.Next(0, 21) },
        Body = new() { Id = master.Gear3Id!.Value, Level = random.Next(0, 21) },
        Legs = new() { Id = master.Gear4Id!.Value, Level = random.Next(0, 21) },
    };
}
