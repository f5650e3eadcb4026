namespace KelGameLogic.Tests;

public class ActionDataTests
{
    const uint Skill = 1, Attack = 2;

    static readonly CastStateData hero = new(), friend = new(), foe = new(), grid = new(), self = new(), anywhere = new();
    static readonly CastStateData attack = new();

    readonly TestBattle battle = new();
    readonly uint owner, other, creep, helper;

    public ActionDataTests()
    {
        battle.Put(new HeroMstData { Id = 201, AutoAttackHandle = new TestAttackData(Attack) });
        battle.Put(new ActionData { ActionId = Attack, TargetCreepEnemy = attack });
        owner = battle.AddHero(201);
        other = battle.AddHero(201);
        creep = battle.AddCreep(new FVector(3, 0));
        helper = battle.AddCreep(new FVector(-3, 0), team: 1);
        battle.Start();
    }

    ActionStateData? Select(ActionData action, uint target, bool quick = false)
    {
        battle.Put(action);
        var command = new PlayerActionData(battle.Data, action.ActionId, owner, 1, target, default, battle.Tag, quick);
        return action.SelectStartState(battle.State, new(battle.State, command));
    }

    [Fact]
    public void The_target_chooses_the_first_state()
    {
        var all = new ActionData
        {
            ActionId = Skill,
            TargetHero = hero,
            TargetCreepFriend = friend,
            TargetCreepEnemy = foe,
            TargetGrid = grid,
            TargetSelf = self,
            TargetAnywhere = anywhere,
        };
        Assert.Equal(
            [self, hero, foe, friend, grid],
            new[] { owner, other, creep, helper, 0u }.Select(target => Select(all, target)));

        var few = new ActionData { ActionId = Skill, TargetHero = hero, TargetGrid = grid };
        Assert.Equal([hero, null, grid], [Select(few, owner), Select(few, creep), Select(few, creep, quick: true)]);

        var free = new ActionData { ActionId = Skill, TargetAnywhere = anywhere };
        Assert.Equal([anywhere, null], [Select(free, 0), Select(free, creep)]);
    }

    [Fact]
    public void A_silenced_unit_can_only_attack()
    {
        TestModifierData.Add(battle.State.Find<UnitState>(owner)!, StatusKind.SILENCE);
        Assert.Same(attack, Select(new ActionData { ActionId = Skill, TargetCreepEnemy = foe }, creep));
        Assert.Same(foe, Select(new ActionData { ActionId = Attack, TargetCreepEnemy = foe }, creep));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    public void A_command_needs_a_sender_that_could_act(int unit, bool accepted)
    {
        uint id = new[] { owner, other, creep, 999u }[unit];
        var command = new PlayerActionData(battle.Data, Attack, id, 1, creep, default, battle.Tag);
        Assert.Equal(accepted, attack.IsValid(battle.State, new(battle.State, command)));
    }

    [Theory]
    [InlineData(0u)]
    [InlineData(1000u)]
    [InlineData(uint.MaxValue)]
    public void A_command_sent_in_an_unknown_step_is_refused_with_one_line(uint sendTag)
    {
        using var log = TestLog.Expect();
        var command = new PlayerActionData(battle.Data, Attack, owner, 1, creep, default, battle.Tag, sendTag, false);
        Assert.False(attack.IsValid(battle.State, new(battle.State, command)));
        Assert.Equal([$"action {Attack} owner {owner} send tag {sendTag} send snapshot not exist"], log.Lines);
    }
}
