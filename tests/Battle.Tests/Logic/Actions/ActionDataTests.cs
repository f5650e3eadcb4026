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
        battle.Put(new HeroMstData { Id = 201, AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [Attack] } });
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
    public void TheTargetChoosesTheFirstState()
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
    public void ASilencedHeroCanStillWalkDodgeAndLeave()
    {
        var silenced = new TestBattle();
        silenced.Put(new HeroMstData
        {
            Id = 101,
            MoveActionId = 21,
            DodgeActionId = 22,
            SwitchOutActionId = 23,
            HpGrowth = new() { BaseValue = 9 },
        });
        uint hero = silenced.AddHero();
        silenced.Start();
        TestModifierData.Add(silenced.State.Find<UnitState>(hero)!, StatusKind.SILENCE);
        Assert.Equal([true, true, true, false], new uint[] { 21, 22, 23, 24 }.Select(id =>
            new ActionData { ActionId = id, TargetGrid = grid }
                .SelectStartState(silenced.State, silenced.ContextOf(hero, 0, id)) == grid));
    }

    [Fact]
    public void ASilencedUnitAttacksInsteadOfUsingASkill()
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
    public void ACommandNeedsASenderThatCouldAct(int unit, bool accepted)
    {
        uint id = new[] { owner, other, creep, 999u }[unit];
        var command = new PlayerActionData(battle.Data, Attack, id, 1, creep, default, battle.Tag);
        Assert.Equal(accepted, attack.IsValid(battle.State, new(battle.State, command)));
    }

    [Theory]
    [InlineData(0u)]
    [InlineData(1000u)]
    [InlineData(uint.MaxValue)]
    public void ACommandSentInAnUnknownStepIsRefusedWithOneLine(uint sendTag)
    {
        using var log = TestLog.Expect();
        var command = new PlayerActionData(battle.Data, Attack, owner, 1, creep, default, battle.Tag, sendTag, false);
        // Its step may be computed many times.
        for (int i = 0; i < 3; i++) Assert.False(attack.IsValid(battle.State, new(battle.State, command)));
        Assert.Equal([$"action {Attack} owner {owner} send tag {sendTag} send snapshot not exist"], log.Lines);
    }

    [Fact]
    public void AnActionIsReadWithAllThatItLeadsTo()
    {
        var action = MstDataMapper.ReadRecord<ActionData>("""
            {
                "type": "KelGameLogic.ActionData", "action_id": 7, "max_action_range": {"raw": 8192},
                "description_variables": [{"VariableID": 3, "VariableType": 8}],
                "target_grid": {
                    "type": "KelGameLogic.HeroSwitchInStateData", "object_state_type": 9, "cast_dur": 400,
                    "next_state_data": {
                        "type": "KelGameLogic.CastStateCustomFrameData", "max_distance": {"raw": 4096},
                        "end_effect_data": [{
                            "type": "KelGameLogic.CircleSkillSetupData", "description_variable_index": 3, "skill_setup_flag": 5,
                            "radius_lvl_values": {"progression_values": [{"raw": 4096}, {"raw": 6144}]}
                        }]
                    }
                }
            }
            """)!;
        Assert.Equal(["1.5"], action.DescribeVariables(1, key => key)!);
        Assert.Equal((2, -1), (action.GetMaxRange(3), action.HitCharge));
        var entry = Assert.IsType<HeroSwitchInStateData>(action.TargetGrid);
        Assert.Equal((ObjectStateType.UNBREAKABLE_CASTING, 8u), (entry.StateType, entry.DurationSteps));
        var cast = Assert.IsType<CastStateCustomFrameData>(entry.NextState);
        Assert.Equal(TargetKind.Hero | TargetKind.CreepEnemy, Assert.IsType<CircleSkillSetupData>(cast.EndSetups[0]).Targets);
    }
}
