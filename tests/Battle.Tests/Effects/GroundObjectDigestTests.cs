namespace KelGameLogic.Tests;

public class GroundObjectDigestTests
{
    const uint Everything = 9;

    /// <summary>A hero who fills the field with shots, traps, walls and contagions.</summary>
    static TestBattle Turmoil(bool recycling = true)
    {
        var battle = new TestBattle(recycling);
        battle.Put(new ActionData { ActionId = Everything, Setups = [Around(Thrown)], TargetGrid = Wave });
        uint hero = battle.AddHero(skills: [new(Everything, 1)]);
        for (int i = 0; i < 12; i++) battle.AddCreep(new(i % 4 * 2 + 2, i / 4 * 2 - 2));
        battle.Start();
        for (uint tag = 3; tag < 60; tag += 12) battle.Command(hero, Everything, position: new(tag % 5, 0), tag: tag);
        return battle;
    }

    static CircleSkillSetupData Around(params SkillEffectData[] effects) =>
        new() { Targets = TargetKind.Anywhere, Effects = effects };

    static SkillSetupData[] Give(SkillEffectData effect) =>
        [new SingleTargetSkillSetupData { Targets = TargetKind.CreepEnemy, Effects = [effect] }];

    static readonly SpreadEffectData plague = new() { Radius = 2, Duration = 700, Targets = TargetKind.CreepFriend };

    static readonly SelfCollideStateData shot = new()
    {
        Targets = TargetKind.CreepEnemy,
        Radius = FInt.Half,
        Inner = new DirectionMoveStateData { Speed = 20, Duration = 900 },
        HitSetups = Give(plague),
        HitsRepeatedly = true,
    };

    static SkillEffectData[] Thrown =>
    [
        new AngledProjectileEffectData
        {
            State = shot,
            Count = 5,
            AngleRanges = [new(-40, 0), new(0, 40)],
            HasRandomAngles = true,
        },
        new ProjectileEffectData
        {
            State = new RicochetStateData { Speed = 30, MaxBounces = 9, BounceRange = 4, TargetChoice = BounceChoice.LeastHit },
        },
        new ProjectileEffectData
        {
            State = new UniqueRicochetData { Speed = 30, ReturnSpeed = 30, MaxBounces = 9, BounceRange = 4 },
        },
        new ProjectileEffectData
        {
            State = new OvertimeCollideStateData
            {
                Targets = TargetKind.CreepEnemy,
                Radius = 9,
                Duration = 900,
                TriggerDelay = 800,
            },
        },
        new ObstacleEffectData { ScaleX = 3, ScaleY = 1, Duration = 500 },
        new IndicatorEffectData { Setup = new CircleSkillSetupData() },
        new SpawnCreepData { Creeps = [new() { CreepId = 501 }] },
    ];

    static readonly SelfCollideWithoutObjectStateData Wave = new()
    {
        StateType = ObjectStateType.UNBREAKABLE_CASTING,
        Targets = TargetKind.CreepEnemy,
        Range = 9,
        Duration = 500,
        Radius = 1,
        HitSetups = Give(plague),
        Inner = new RotateStateData
        {
            Duration = 500,
            Inner = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 500 },
        },
    };

    [Fact]
    public void ATurmoilIsTheSameWithAndWithoutRecyclingAndWhenComputedAgain()
    {
        TestBattle recycled = Turmoil(), fresh = Turmoil(recycling: false);
        int shots = 0, ill = 0;
        for (int i = 0; i < 75; i++)
        {
            recycled.Step();
            fresh.Step();
            if (i % 10 == 0) Assert.Equal(GameStateDigest.Of(fresh.State).Json, GameStateDigest.Of(recycled.State).Json);
            foreach (var item in recycled.State.Objects)
            {
                if (item is ProjectileState { Age: 0 }) shots++;
                if (item is UnitState { HasSpreadingEffect: true }) ill++;
            }
        }
        Assert.Equal((5 * 8, true), (shots, ill > 100));
        string before = GameStateDigest.Of(recycled.State).Json;
        recycled.Command(unit: 5, action: 999, tag: recycled.Tag - 40);
        recycled.Logic.StepTo(recycled.Tag);
        Assert.Equal(before, GameStateDigest.Of(recycled.State).Json);
    }
}
