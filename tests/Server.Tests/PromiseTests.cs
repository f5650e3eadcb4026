using net.tamrel.vorsk.schema.debug;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

/// <summary>What the hero's page promises, the server gives.</summary>
public sealed class PromiseTests
{
    const long Honeycake = 800002;

    static readonly MasterTables tables = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));
    readonly Random random = new(17);

    [Fact]
    public async Task AHeroEatsWhatWasSaidAndReachesTheLevelThatItWasSaidToGive()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        foreach (var hero in await Heroes(player)) await player.Get(tables.GetHeroMaster(hero.Id)!.ShardId!.Value, 500);
        for (int i = 0; i < 60; i++)
        {
            var hero = Any(await Heroes(player));
            List<Food> foods = [];
            foreach (var item in tables.Of<ItemMaster>().Where(static item => item is { Param0Desc: "XP_GIVEN", Param0: > 0 }))
            {
                await player.Get(item.Id, random.Next(1, 30));
                foods.Add(new(item.Id, item.Name, player.Items[item.Id], item.Param0!.Value));
            }
            var plan = new LevelPlan(new HeroGrowth(tables, tables.GetHeroMaster(hero.Id)!), hero, foods);
            for (int press = 0; press < 12; press++)
            {
                long food = Any(foods).ItemId;
                if (random.Next(8) == 0) plan.AddAll(food);
                else if (random.Next(6) == 0) plan.Remove(food);
                else plan.Add(food);
            }
            if (plan.IsEmpty) await player.Send(new HeroRankUp(hero.Id));
            else
            {
                var fed = await player.Ask(new HeroLevel(hero.Id, plan.Chosen));
                Assert.Equal((plan.Level, plan.Eaten.Sum(static food => food.Num * food.Food.Gain) - plan.Lost),
                    (fed.Level, fed.Exp - hero.Exp));
                Assert.Equal(plan.Eaten.Select(static food => (food.Food.ItemId, food.Num)),
                    fed.UsedItems.Select(static used => (used.ItemId, (long)used.Num)));
            }
        }
        Assert.Contains(await Heroes(player), static hero => hero.Level > 30);
    }

    [Fact]
    public async Task ABadgeIsOnExactlyWhenTheServerAcceptsTheStep()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        int accepted = 0, refused = 0;
        for (int i = 0; i < 200; i++)
        {
            await GiveSomething(player);
            var hero = Any(await Heroes(player));
            var (cost, step) = AnyStep(hero);
            bool isPromised = cost?.FindLack(hero.Level,
                item => player.Items.GetValueOrDefault(item)) is null && cost is not null;
            var result = (await player.Send(step)).Result;
            Assert.True(isPromised == (result == NETWORKCONSTANTS.SUCCESS),
                $"{step.Path} of {hero.Id} at level {hero.Level}: {result}");
            if (isPromised) accepted++;
            else refused++;
        }
        Assert.True(accepted > 30 && refused > 30, $"{accepted} accepted, {refused} refused");
    }

    (Cost? Cost, MessageBase Step) AnyStep(UserHeroT hero)
    {
        var master = tables.GetHeroMaster(hero.Id)!;
        if (random.Next(4) == 0) return (HeroCosts.NextRank(tables, master, hero.Rank), new HeroRankUp(hero.Id));
        if (random.Next(2) == 0)
        {
            var gear = Any([hero.Weapon, hero.Head, hero.Body, hero.Legs]);
            return (HeroCosts.NextGearLevel(tables, gear.Id, gear.Level), new UpgradeGear(gear.Id, 1));
        }
        var skill = Any([hero.Skill1, hero.Skill2, hero.Skill3, hero.Skill4]);
        var mod = Any(skill.ModList);
        return (HeroCosts.NextModLevel(tables, tables.Of<HeroSkillMaster>().Find(mod.Id)!, mod.Level),
            mod.Level == 0 ? new UnlockSkill(skill.Id, mod.Id) : new UpgradeSkill(mod.Id, 1));
    }

    /// <summary>A little of much, so that now this is missing and now that.</summary>
    async Task GiveSomething(Player player)
    {
        await player.Ask(new AnyMessage<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = random.Next(1, 1500) }));
        var items = tables.Of<ItemMaster>().Where(static item => item.Type is not (1 or 11)).ToList();
        for (int i = 0; i < 4; i++) await player.Get(Any(items).Id, random.Next(1, 12));
        await player.Get(Honeycake, 2);
        await player.Send(new HeroLevel(Any(await Heroes(player)).Id, [(Honeycake, 2)]));
    }

    static async Task<List<UserHeroT>> Heroes(Player player) => (await player.Ask(new GetHeroList())).HeroList;

    T Any<T>(List<T> all) => all[random.Next(all.Count)];
}
