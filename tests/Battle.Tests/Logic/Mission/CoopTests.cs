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
    public void A_defeated_hero_comes_back_in_time()
    {
        uint defeat = battle.Tag;
        Defeat(first);
        while (Hero(first).IsDead) battle.Step();
        Assert.Equal((20u, 1000u), (battle.Tag - defeat, Hero(first).Hp.CurrentHP));
    }

    [Fact]
    public void A_player_is_out_at_once_when_nobody_fights_any_more()
    {
        Defeat(first);
        battle.Step();
        Assert.Equal((true, false), (Player(1).HasNoMoreHero, Player(1).IsOut(battle.State)));
        Defeat(second);
        battle.Step();
        Assert.True(Player(1).IsOut(battle.State));
    }
}
