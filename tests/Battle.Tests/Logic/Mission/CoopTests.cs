namespace KelGameLogic.Tests;

public class CoopTests
{
    readonly TestBattle battle = new() { IsCoop = true };
    readonly uint first, second;

    public CoopTests()
    {
        battle.Put(new GameMstData { Id = 1, CoopContinueDuration = 1000 });
        first = battle.AddHero();
        second = battle.AddHero();
        battle.Start();
    }

    HeroState Hero(uint id) => battle.State.Find<HeroState>(id)!;
    PlayerState Player(uint id) => battle.State.Find<PlayerState>(id)!;

    void Defeat(uint hero)
    {
        Hero(hero).TakeDamage(battle.State, 9999, battle.ContextOf(first, hero));
        battle.Step();
    }

    [Fact]
    public void ADefeatedHeroComesBackInTime()
    {
        uint defeat = battle.Tag;
        Defeat(first);
        while (Hero(first).IsDead) battle.Step();
        Assert.Equal((20u, 1000u), (battle.Tag - defeat, Hero(first).Hp.CurrentHP));
    }

    [Fact]
    public void APlayerIsOutAtOnceWhenNobodyFightsAnyMore()
    {
        Defeat(first);
        battle.Step();
        Assert.Equal((true, false), (Player(1).HasNoMoreHero, Player(1).IsOut(battle.State)));
        Defeat(second);
        battle.Step();
        Assert.True(Player(1).IsOut(battle.State));
    }

    [Fact]
    public void AHeroWhoLiesDefeatedWhenALevelEndsComesBackInTheNextOne()
    {
        var mission = new TestBattle(level: MissionTests.Level(1)) { IsCoop = true, PlaysIntroduction = true };
        mission.Put(new GameMstData { Id = 1, CoopContinueDuration = 1000 });
        mission.Put(MissionTests.Level(2));
        mission.Put(new MissionData { Id = 1, LevelIds = [1, 2] });
        uint fallen = mission.AddHero(), other = mission.AddHero();
        mission.Start();
        mission.Step(15);
        Kill(fallen);
        Kill(mission.State.Objects.ToArray().OfType<CreepState>().Single().Id);
        for (int i = 0; i < 100 && Fallen().IsDead; i++) mission.Step();
        Assert.Equal((1, false, (FInt)(-7)), (mission.State.Mission.LevelIndex, Fallen().IsDead, Fallen().Position.End.y));

        HeroState Fallen() => mission.State.Find<HeroState>(fallen)!;
        void Kill(uint unit) =>
            mission.State.Find<UnitState>(unit)!.TakeDamage(mission.State, 9999, mission.ContextOf(other, unit));
    }
}
