using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

/// <summary>
/// Plays by requests alone, a quarter of an hour at a time. Wins as often as auto-play does with heroes of that strength, puts
/// everything into the best three, and buys nothing but crates.
/// </summary>
/// <param name="gear">How much a piece of gear adds at each of its levels.</param>
sealed class SteadyPlayer(TestServer world, Player player, MasterTables tables, double[] gear)
{
    static readonly TimeSpan Battle = TimeSpan.FromSeconds(110);
    static readonly int[] SkillSteps = [8, 16, 26, 38, 50];

    readonly Random random = new(30);
    List<UserHeroT> heroes = [];

    IEnumerable<UserHeroT> Team => heroes.OrderByDescending(Power).Take(3);

    public double HeroLevel => Team.Average(hero => hero.Level);

    /// <summary>Missions of the story that are won.</summary>
    public async Task<int> Won(int difficulty) => (await Story(difficulty)).Count(mission => mission.Eval > 0);

    public async Task Play(TimeSpan time)
    {
        var end = world.Clock.GetUtcNow() + time;
        await Collect();
        await Improve();
        while (world.Clock.GetUtcNow() + Battle < end && await Next() is { } mission && await Fight(mission)) await Improve();
        while (await BestMain() is { } main && await Try(new BlitzMission(main.Id, 1))) await Improve();
        await Collect();
        await Improve();
        world.Clock.Set(end);
    }

    // Missions

    async Task<List<StoryMissionT>> Story(int difficulty) =>
        [.. (await player.Ask(new GetStoryMissions(difficulty))).ChapterList.SelectMany(chapter => chapter.MissionList)];

    /// <summary>The story first, then daily missions and villains, then missions that can be won again.</summary>
    async Task<MissionMaster?> Next()
    {
        for (int difficulty = 1; difficulty <= 3; difficulty++)
        {
            var open = (await Story(difficulty)).Find(mission => mission.Eval == 0);
            if (open is not null && Ratio(Find(open.Id)) >= 0.9) return Find(open.Id);
        }
        var groups = new List<LimitedMissionGroupT>();
        if (player.Level >= 5) groups.AddRange((await player.Ask(new GetDailyMissions())).MissionList);
        if (player.Level >= 11) groups.AddRange((await player.Ask(new GetShowdownMissionMessage())).MissionList);
        return groups.Where(group => group.EntryAvailable > 0).SelectMany(group => group.MissionList)
            .Select(mission => Find(mission.MissionId)).Where(mission => Ratio(mission) >= 0.95)
            .MaxBy(mission => (mission.HeroExp, random.Next())) ?? await BestMain();
    }

    MissionMaster Find(long id) => tables.GetMissionMaster(id)!;

    /// <summary>One that still gives shards today, for the best hero that needs them; otherwise the hardest.</summary>
    async Task<MissionMaster?> BestMain()
    {
        var won = new List<StoryMissionT>();
        for (int difficulty = 1; difficulty <= 3; difficulty++)
            won.AddRange((await Story(difficulty)).Where(mission => mission.Eval > 0));
        var mains = won.Select(mission => (Mission: Find(mission.Id), Shards: mission.RemainShard))
            .Where(main => main.Mission.NodeType == 2).ToList();
        var best = heroes.OrderByDescending(Power).Select(hero => hero.Id).ToList();
        return mains.Where(main => main.Shards > 0)
            .OrderBy(main => best.IndexOf(HeroOf(main.Mission)) is >= 0 and var place ? place : 4)
            .ThenByDescending(main => main.Mission.Difficulty)
            .Concat(mains.OrderByDescending(main => main.Mission.HeroExp))
            .Select(main => main.Mission).FirstOrDefault();
    }

    long HeroOf(MissionMaster mission) => tables.GetHeroOfShard(tables.GetShardLimit(mission)!.Value.ItemId)!.Id;

    /// <returns>False without the energy for it.</returns>
    async Task<bool> Fight(MissionMaster mission)
    {
        if (!await Try(new StartMission(mission.Id, 0))) return false;
        world.Clock.Wait(Battle);
        double ratio = Ratio(mission);
        bool isWon = random.NextDouble() < (ratio > 1.05 ? 0.98 : ratio > 0.97 ? 0.88 : 0.65);
        int stars = !isWon ? 0 : random.NextDouble() < ratio - 0.45 ? 3 : 2;
        await player.Ask(new UpdateMissionResult(mission.Id, stars, 16, []));
        return true;
    }

    // Strength

    /// <summary>The team against what the mission expects: a rank for each ten levels, gear for each three.</summary>
    double Ratio(MissionMaster mission)
    {
        int level = (mission.HeroExp ?? 0) / 40;
        double skills = 1 + 0.05 * SkillSteps.Count(step => level >= step);
        return Team.Average(Power) / (Strength(level, (level - 1) / 10 + 1, (level - 1) / 3) * skills);
    }

    double Power(UserHeroT hero) =>
        new[] { hero.Weapon, hero.Head, hero.Body, hero.Legs }.Average(piece => Strength(hero.Level, hero.Rank, piece.Level))
        * (1 + 0.05 * (Skills(hero).Average(skill => skill.ModList[0].Level) - 1));

    double Strength(long level, long rank, int gearLevel) => (1 + 0.5 * (level - 1)) * (1 + 0.3 * (rank - 1)) + gear[gearLevel];

    static HeroSkillT[] Skills(UserHeroT hero) => [hero.Skill1, hero.Skill2, hero.Skill3, hero.Skill4];

    // Between the missions

    async Task<bool> Try(MessageBase message) => (await player.Send(message)).Result == NETWORKCONSTANTS.SUCCESS;

    /// <summary>Tries all that could be possible: the server knows what is.</summary>
    async Task Improve()
    {
        foreach (var hero in tables.Of<HeroMaster>().Where(hero => player.Items.GetValueOrDefault(hero.ShardId!.Value) >= 10))
            await Try(new HeroAcquire(hero.Id));
        heroes = (await player.Ask(new GetHeroList())).HeroList;
        foreach (var hero in Team.ToList())
        {
            while (await Try(new HeroRankUp(hero.Id))) { }
            foreach (long food in new[] { 800003L, 800002, 800001 })
                if (player.Items.GetValueOrDefault(food) is > 0 and var number)
                    await Try(new HeroLevel(hero.Id, [(food, number)]));
            foreach (var piece in new[] { hero.Weapon, hero.Head, hero.Body, hero.Legs })
                while (await Try(new UpgradeGear(piece.Id, 1))) { }
            foreach (var skill in Skills(hero))
                while (await Try(new UpgradeSkill(skill.ModList[0].Id, 1))) { }
        }
        heroes = (await player.Ask(new GetHeroList())).HeroList;
        long[] team = [.. Team.Select(hero => hero.Id)];
        string first = (await player.Ask(new GetUserTeamList())).TeamList[0].TeamId;
        await player.Ask(new UpdateUserTeam(first, team[0], team[1], team[2]));
    }

    async Task Collect()
    {
        await player.Ask(new HomeInfoMessage());
        await Try(new ClaimLoginBonus(1));
        var products = (await player.Ask(new ShopList())).ShopItemList;
        foreach (var product in products.Where(product => product is { CostAmount: 0, CostType: not ShopCosts.Money, IsBuy: true }))
            await player.Ask(new ShopBuy(product.ShopId));
        var tasks = await player.Ask(new GetTaskMessage());
        foreach (var task in tasks.DailyTaskList.Concat(tasks.MilestoneTaskList).Where(task => task.CanClaim))
            await player.Ask(new ClaimTaskRewardMessage(task.TaskId));
        var challenges = (await player.Ask(new GetAvailableChallengeMessage())).ChallengeList;
        foreach (var challenge in challenges.Where(challenge => challenge.CanClaim))
            await player.Ask(new ClaimChallengeRewardMessage(challenge.Id));
        foreach (var gift in (await player.Ask(new GetGiftList(50))).DataList) await Try(new ClaimGift(gift.Id));
        while (await Try(new ShopBuy(306002))) { }
    }
}
