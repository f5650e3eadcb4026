using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class FirstMissionsTests
{
    /// <summary>What a new player has. The one in the middle of his team begins.</summary>
    static readonly uint[] heroes = [301, 101, 401];

    public FirstMissionsTests() => SingleInstances.Isolate();

    [Theory]
    [InlineData(1191, "0 1-2 2-3 3")]
    [InlineData(1101, "1-2 1-2 3 3")]
    [InlineData(1102, "0 1-2 3 3")]
    [InlineData(1103, "0 1-2 2-3 3")]
    [InlineData(1104, "0-2 1-2 3 3")]
    [InlineData(1105, "0 1-2 3 3")]
    public void StarsWantWhatAMissionTeaches(uint mission, string stars)
    {
        var wanted = stars.Split(' ').Select(static range => range.Split('-').Select(int.Parse).ToArray());
        Habits[] players = [Habits.Attack, Habits.Buttons, Habits.Walking, Habits.Skilled];
        Assert.All(players.Zip(wanted), pair => Assert.InRange(PlayThrice(mission, pair.First), pair.Second[0], pair.Second[^1]));
    }

    /// <summary>
    /// The first hint comes a moment after the start, and who reads slowly needs six seconds for it. Where there is none, he
    /// looks around.
    /// </summary>
    [Theory]
    [InlineData(1101)]
    [InlineData(1102)]
    [InlineData(1103)]
    [InlineData(1104)]
    [InlineData(1105)]
    public void WhoReadsTheFirstHintIsHardlyHurt(uint mission)
    {
        const int readingSteps = 6200 / GameLogicFacade.StepMilliseconds;
        var data = BattleData.Load();
        foreach (uint hero in heroes)
        {
            var battle = new GameLogicFacade(data);
            battle.StartBattle(TrialRoom.Create(data, mission, [hero], autoPlay: false), snapshotCount: 4);
            while (!battle.Current.Mission.IsLevelRunning) battle.StepTo(battle.ServerStep++);
            for (int i = 0; i < readingSteps; i++) battle.StepTo(battle.ServerStep++);
            Assert.InRange(battle.Current.Find<PlayerState>(1)!.SelectedHero(battle.Current)!.HpPercent, 75u, 100u);
        }
    }

    [Theory]
    [InlineData(1191)]
    [InlineData(1101)]
    [InlineData(1102)]
    [InlineData(1103)]
    [InlineData(1104)]
    [InlineData(1105)]
    public void NewHeroesWinByThemselves(uint mission)
    {
        var data = BattleData.Load();
        foreach (uint[] team in (uint[][])[heroes, [101, 301, 401], [401, 301, 101]])
        {
            var room = TrialRoom.Create(data, mission, team, autoPlay: true);
            // Nobody has raised their gear yet.
            foreach (var hero in room.PlayerInfoDataList[0].HeroList) hero.GearList = [];
            var battle = new GameLogicFacade(data);
            battle.StartBattle(room, snapshotCount: 4);
            while (battle.IsRunning && battle.Current.Find<PlayerState>(1) is not { HasNoMoreHero: true })
                battle.StepTo(battle.ServerStep++);
            Assert.True(battle.Result > LogicResult.LOGIC_RESULT_FAILED, string.Join(' ', team));
        }
    }

    /// <summary>Foes try any gap, and he is too wide for most.</summary>
    [Fact]
    public void KilnComesRoundHisPillars()
    {
        var battle = new GameLogicFacade(BattleData.Load());
        battle.StartBattle(TrialRoom.Create(battle.Data, 1191, heroes, autoPlay: false), snapshotCount: 4);
        while (!battle.Current.Objects.ToArray().OfType<CreepState>().Any()) battle.StepTo(battle.ServerStep++);
        uint kiln = battle.Current.Objects.ToArray().OfType<CreepState>().Single().Id;
        battle.Current.Find(kiln)!.Position.Set(new(-4, 2));
        for (int i = 0; i < 200; i++)
        {
            var hero = battle.Current.Find<PlayerState>(1)!.SelectedHero(battle.Current)!;
            hero.Position.Set(new(-6, -4));
            hero.Hp.CurrentHP = hero.Stats.MaxHP;
            battle.StepTo(battle.ServerStep++);
        }
        Assert.True(battle.Current.Find(kiln)!.Position.End.y < 0);
    }

    /// <summary>A single battle hangs on luck, which is another one when the hero begins a little aside.</summary>
    /// <returns>The stars of the middle one of three.</returns>
    static int PlayThrice(uint mission, Habits habits) =>
        Enumerable.Range(0, 3).Select(aside => Play(mission, habits, aside)).Order().ElementAt(1);

    /// <param name="aside">Tenths of a hero's width.</param>
    static int Play(uint mission, Habits habits, int aside)
    {
        var data = BattleData.Load();
        var battle = new GameLogicFacade(data);
        battle.StartBattle(TrialRoom.Create(data, mission, heroes, autoPlay: false), snapshotCount: 4);
        while (!battle.Current.Mission.IsLevelRunning) battle.StepTo(battle.ServerStep++);
        var hero = battle.Current.Find<PlayerState>(1)!.SelectedHero(battle.Current)!;
        hero.Position.Set(hero.Position.End + new FVector((FInt)aside / 10, FInt.Zero));
        var hand = new Hand(battle, habits);
        while (battle.IsRunning) hand.Play();
        return (int)battle.Result;
    }
}
