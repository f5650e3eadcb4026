namespace KelGameLogic.Tests;

public class UnitLifeTests
{
    readonly TestBattle battle = new();
    readonly uint hero, creep;

    public UnitLifeTests()
    {
        hero = battle.AddHero();
        creep = battle.AddCreep(new FVector(0, 2));
        battle.Start();
    }

    UnitState Unit(uint id) => battle.State.Find<UnitState>(id)!;

    void Hurt(uint id, uint damage) =>
        Unit(id).TakeDamage(battle.State, damage, new ActionContext { Command = PlayerActionData.Empty });

    int Reports(LogicEventType type)
    {
        int count = 0;
        foreach (var _ in battle.State.Events(type)) count++;
        return count;
    }

    [Fact]
    public void AUnitDiesOfItsLastHpAndOnlyOnce()
    {
        Hurt(creep, 299);
        battle.Step();
        Assert.Equal(1u, Unit(creep).Hp.CurrentHP);
        Assert.Equal((1, 0), (Reports(LogicEventType.OnReceiveDamage), Reports(LogicEventType.OnActionKill)));

        Hurt(creep, 5);
        // Somebody may heal it in the same step.
        Unit(creep).Heal(100);
        Hurt(creep, 500);
        battle.Step();
        Assert.Null(battle.State.Find(creep));
        Assert.Equal((2, 1), (Reports(LogicEventType.OnReceiveDamage), Reports(LogicEventType.OnActionKill)));
    }

    [Fact]
    public void ADefeatedHeroStaysUntilItIsRestored()
    {
        Hurt(hero, 5000);
        battle.Step(10);
        Assert.True(Unit(hero).IsDead);

        Unit(hero).RestoreFull(resetActions: false);
        battle.Step(2);
        Assert.Equal(ObjectStateType.IDLE, Unit(hero).RunningType);
        Assert.Equal(1000u, Unit(hero).Hp.CurrentHP);
    }

    [Fact]
    public void HealingStopsAtTheMaximum()
    {
        Hurt(hero, 10);
        Unit(hero).Heal(uint.MaxValue);
        Assert.Equal(1000u, Unit(hero).Hp.CurrentHP);
    }
}
