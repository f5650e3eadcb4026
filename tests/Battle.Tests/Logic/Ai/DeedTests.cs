namespace KelGameLogic.Tests;

public class DeedTests
{
    const uint Graph = 1, Strike = 11, Walk = 12, Attack = 13, Heal = 14, Foe = 101;

    readonly TestBattle battle = new();
    readonly uint hero;

    public DeedTests()
    {
        foreach (uint action in (uint[])[Strike, Walk, Attack])
        {
            var cast = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 100 };
            battle.Put(new ActionData { ActionId = action, TargetCreepEnemy = cast, TargetGrid = cast, MaxRange = 5 });
        }
        battle.Put(new ActionData
        {
            ActionId = Heal,
            SkillType = 1,
            TargetSelf = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 100 },
        });
        battle.Put(new HeroMstData
        {
            Id = 201,
            AiId = Graph,
            MoveActionId = Walk,
            AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [Attack] },
            HpGrowth = new() { BaseValue = 1000 },
        });
        hero = battle.AddHero(201, [new(Strike, 1), new(Heal, 1)]);
        battle.AddCreep(new(0, 4));
    }

    HeroState Hero => battle.State.Find<HeroState>(hero)!;
    PlayerState Player => battle.State.Find<PlayerState>(1)!;

    void Start(params AINodeData[] flow)
    {
        battle.PutGraph(Graph, flow);
        battle.Start();
        Hero.Position.Set(FVector.Zero);
        Player.IsAutoBattle = true;
    }

    /// <summary>The action that runs two steps later: one to decide, one to begin.</summary>
    ActionContext? Performed()
    {
        battle.Step(2);
        return (Hero.Running as CastState)?.Context;
    }

    static readonly Dictionary<string, AINodeData> deeds = new()
    {
        ["an action"] = new ActionNodeData { Id = 2, ActionId = Strike },
        ["either action"] = new RandomActionNodeData { Id = 2, FirstActionId = Strike, SecondActionId = Strike },
        ["the basic attack"] = new AutoAttackNodeData { Id = 2 },
        ["walking"] = new MoveNodeData { Id = 2 },
    };

    [Theory]
    [InlineData("an action", Strike)]
    [InlineData("either action", Strike)]
    [InlineData("the basic attack", Attack)]
    [InlineData("walking", Walk)]
    public void Heroes_on_auto_play_act_against_their_target(string deed, uint action)
    {
        Start(new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = 9, NextNodeId = 2 }, deeds[deed]);
        var context = Performed()!.Value;
        Assert.Equal((action, Foe, false), (context.ActionId, context.TargetId, context.IsCreatedByPlayer));
    }

    [Theory]
    [InlineData("no target")]
    [InlineData("no auto-play")]
    [InlineData("silence")]
    public void Heroes_do_nothing_by_themselves_with(string obstacle)
    {
        int range = obstacle == "no target" ? 1 : 9;
        Start(new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = range, NextNodeId = 2 }, deeds["an action"]);
        if (obstacle == "no auto-play") Player.IsAutoBattle = false;
        if (obstacle == "silence") Hero.AddStatus(battle.State, StatusKind.SILENCE, Mark.Create(Hero, 9, null), 0);
        Assert.Null(Performed());
    }

    [Fact]
    public void Without_a_foe_the_hero_goes_up_the_field()
    {
        Start(new HeroMoveUpNodeData { Id = 1 });
        var context = Performed()!.Value;
        Assert.Equal((Walk, new FVector(0, 1000)), (context.ActionId, context.TargetPosition));
    }

    [Theory]
    [InlineData(0, 9, 1000, Strike)]
    [InlineData(0, 1, 1000, 0)]
    [InlineData(1, 9, 500, 0)]
    [InlineData(1, 9, 499, Heal)]
    [InlineData(1, 1, 499, Heal)]
    public void Skills_need_a_target_in_reach_or_bad_health(int skill, int range, uint hp, uint expected)
    {
        Start(new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = range, NextNodeId = 2, NotFoundNodeId = 2 },
            new HeroSkillAINodeData { Id = 2, SkillIndex = skill, Comparison = CompareOperator.LESS, Percent = 50 });
        Hero.Hp.CurrentHP = hp;
        Assert.Equal(expected, Performed()?.ActionId ?? 0);
    }

    [Fact]
    public void A_skill_rests_after_the_ai_has_used_it()
    {
        Start(new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = 9, NextNodeId = 2 },
            new HeroSkillAINodeData { Id = 2, CooldownOffset = 500, PositiveNodeId = 1 });
        string seen = "";
        for (int i = 0; i < 30; i++)
        {
            battle.Step();
            seen += Hero.Running is CastState ? 'X' : '.';
        }
        Assert.Matches("^[.]X{2,3}[.]{8,12}X{2,3}[.]", seen);
    }
}
