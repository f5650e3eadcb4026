namespace KelGameLogic.Tests;

public class AutoAttackTests
{
    const uint First = 1, Second = 2, Third = 3;

    static readonly ActionData[] Actions =
    [
        new() { ActionId = First, SharedResources = [new ComboResourceData(), new ComboResourceData()] },
        new() { ActionId = Second, SharedResources = [new ComboResourceData()] },
        new() { ActionId = Third },
    ];

    readonly TestBattle battle = new();
    uint hero;

    HeroState Hero => battle.State.Find<HeroState>(hero)!;

    void Start(AutoAttackHandleData attacks)
    {
        foreach (var action in Actions) battle.Put(action);
        battle.Put(new HeroMstData { Id = 201, HpGrowth = new() { BaseValue = 1000 }, AutoAttackHandle = attacks });
        hero = battle.AddHero(201);
        battle.Start();
    }

    uint AttackAfter(uint action, uint? by = null)
    {
        battle.State.Post(LogicEventType.OnActionStart, battle.ContextOf(by ?? hero, 0, action), 0);
        battle.Step();
        return Hero.CurrentAutoAttack!.ActionId;
    }

    [Fact]
    public void AttacksFollowEachOtherAndBeginAnewAfterAPause()
    {
        Start(new ComboAutoAttackHandleData
        {
            AttackActionIds = [First, Second, Third],
            EmptyAttackActionIds = [Third],
            ResetTime = 500,
        });
        Assert.Equal((First, Third), (Hero.CurrentAutoAttack!.ActionId, Hero.EmptyAutoAttack!.ActionId));
        Assert.Equal(First, AttackAfter(Second));
        Assert.Equal(First, AttackAfter(First, by: 99));
        Assert.Equal(Second, AttackAfter(First));
        Assert.Equal(Third, AttackAfter(Second));
        Assert.Equal(First, AttackAfter(Third));
        Assert.Equal(Second, AttackAfter(First));
        battle.Step(8);
        Assert.Equal(Second, Hero.CurrentAutoAttack!.ActionId);
        battle.Step();
        Assert.Equal(First, Hero.CurrentAutoAttack!.ActionId);
    }

    [Fact]
    public void ActionsOfAComboShareOneResource()
    {
        Start(new ComboAutoAttackHandleData { AttackActionIds = [First, Second, Third] });
        var combo = Hero.SharedResource(new ComboResourceData())!;
        Assert.Equal([true, true, false], Actions.Select(combo.SharesAction));
        Assert.False(Hero.IsActionOnCooldown(First, battle.State));
    }

    [Fact]
    public void RandomAttacksAreDrawnAnewAfterEachOneButNeverTheLast()
    {
        Start(new RandomAutoAttackHandleData { AttackActionIds = [First, Second, Third] });
        var drawn = new HashSet<uint>();
        for (int i = 0; i < 40; i++) drawn.Add(AttackAfter(Hero.CurrentAutoAttack!.ActionId));
        Assert.Equal([First, Second], drawn.Order());
        Assert.Null(Hero.EmptyAutoAttack);
    }
}
