using static KelGameLogic.ObjectStateType;

namespace KelGameLogic.Tests;

static partial class LongMission
{
    static ActionData[] SharedActions() =>
    [
        ForAll(Walk,
            new MoveWithSpeedStateData { StateType = IDLE, Speed = 3, ScalesWithMoveSpeed = true, UsesPathfinding = true }),
        new() { ActionId = Stop, TargetSelf = new StopStateData { StateType = IDLE } },
        new() { ActionId = SwitchHero, TargetHero = new PlayerSwitchHeroStateData { StateType = IDLE } },
        new()
        {
            ActionId = AutoPlayOn,
            TargetSelf = new ChangeAutoPlayData { IsOn = true },
            TargetGrid = new ChangeAutoPlayData { IsOn = true },
        },
        ForAll(Enter, new HeroSwitchInStateData { Duration = 300, EndSetups = [Circle(2, Foes, Push(4))] }),
        ForAll(Leave, new HeroSwitchOutStateData { Duration = 250 }),
        new() { ActionId = GoOn, TargetSelf = new PlayerContinueStateData() },
        ForAll(Dodge, new MoveFacingDirectionStateData
        {
            StateType = UNBREAKABLE_CASTING,
            Speed = 10,
            Distance = 2,
            CollisionFlags = CollisionFlags.Models,
        }, new CooldownWithStackData { Duration = 3000, StackCount = 2, StartListener = Start(Dodge) }),
    ];

    static ActionData[] HeroActions() =>
    [
        Skill(Cleave, 0, Cast(400, Fan(3, new PhysicDamageEffectData { Factor = 1, LifeStealPercent = 10 }))),
        Skill(Charge, 4000, new SelfCollideStateData
        {
            StateType = UNBREAKABLE_CASTING,
            Targets = Foes,
            Radius = 1,
            Inner = new MoveFacingDirectionStateData { StateType = UNBREAKABLE_CASTING, Speed = 12, Distance = 5 },
            HitSetups = [Single(Foes, Damage(2), Push(8))],
        }),
        Skill(Quake, 6000, Cast(600, Circle(3, Foes, Damage(1), new StunEffectData { Duration = 900, IsDebuff = true }, Slow()))),
        Skill(Bulwark, 9000, Cast(300, Circle(4, Heroes,
            new ShieldEffectData
            {
                Milliseconds = 3000,
                Hp = 200,
                PhysicalDefence = 10,
                PulseInterval = 500,
                PulseRadius = 2,
                PulseTargets = Foes,
                PulseEffects = [Damage(1)],
            },
            new DamageReflectData { Milliseconds = 3000, Percentage = 100 }))),
        Passive(Inspire, new AugmentStatsEffectData { PhysicAtk = At<FInt>(10), CastOnSelf = true }, new RegenerationEffectData
        {
            RestingShare = 2,
            FightingShare = 1,
            RestingInterval = 500,
            FightingInterval = 1000,
            RestDelay = 2000,
        }),

        Skill(Shot, 0, Cast(350, Single(Foes, Fly(Foes, pierces: true, Damage(1), new StackableStatusEffectData
        {
            Kind = StatusKind.CHILL,
            Mode = StackMode.AddUpToCap,
            StackCount = 1,
            MaxStack = 5,
            Duration = 2000,
        }))), range: 7),
        Skill(Volley, 3000, Cast(400, Single(Foes, new AngledProjectileEffectData
        {
            State = Flight(Foes, pierces: false, Damage(1)),
            Count = 5,
            AngleRanges = [new(-30, 30)],
            AimDistance = 6,
        }))),
        Skill(Disc, 5000, Cast(300, Single(Foes, new ProjectileEffectData
        {
            State = new RicochetStateData
            {
                Speed = 15,
                MaxBounces = 6,
                BounceRange = 5,
                TargetChoice = BounceChoice.LeastHit,
                EndSetups = [Single(Foes, Damage(1))],
            },
        }))),
        Skill(Palisade, 8000, Cast(300, Single(Foes,
            new ObstacleEffectData { Duration = 3000, ScaleX = 1, ScaleY = 1 },
            new FearEffectData
            {
                DurationByLevel = At(1000u),
                RunTimeByLevel = At(1000u),
                NearRadiusByLevel = At<FInt>(3),
                RunSpeedByLevel = At<FInt>(3),
            }))),
        Passive(Chase, new DodgeChanceModEffectData { Milliseconds = 60_000, Bonus = 20, CastOnSelf = true }),

        Skill(Spark, 0, Cast(450, Single(Foes, new IndicatorEffectData
        {
            Setup = Circle(2, Foes, new MagicDamageEffectData { Factor = 1 }),
            AppearTime = 100,
            FillTime = 200,
            FadeTime = 100,
        })), range: 6),
        Skill(Storm, 5000, Cast(500, Circle(3, Foes, new OverTimeEffectData
        {
            TickEffect = new MagicDamageEffectData { Factor = 1 },
            EndEffect = new BlindEffectData { Milliseconds = 1000, Percentage = 50 },
            Interval = 250,
            Ticks = 6,
        }, new SpreadEffectData { Radius = 3, Duration = 2000, Targets = Foes, InnerEffect = Slow() }))),
        Skill(Vortex, 7000, Cast(400, Circle(5, Foes, new PullEffectData { Speed = 8, Mode = PullMode.ToSource }))),
        Skill(Frenzy, 12_000, Cast(300, Single(TargetKind.Self, new TransformationStateData
        {
            HeroId = Berserk,
            RevertHeroId = Mage,
            UltimateActionId = Bulwark,
            Duration = 4000,
            MaxHp = 2,
            PhysicAtk = 2,
            MoveSpeed = 1,
        }))),
        Passive(Rage, new AttackSpeedModifierEffectData { Milliseconds = 60_000, Percentage = 130, CastOnSelf = true }),
    ];

    static ActionData[] CreepActions() =>
    [
        Attack(Bite, 500, Circle(2, Heroes, Damage(1), new ChanceToTriggerData { Percentage = 30, WhenTrue = Slow() })),
        Attack(Spit, 600, Single(Heroes, Fly(Heroes, pierces: false, Damage(1)))),
        Attack(Stomp, 900, Circle(4, Heroes, Damage(2),
            new ThrowToPointData { Speed = 8, Radius = 2, MaxThrows = 2, TargetKinds = Heroes })),
        Attack(Roar, 700, Single(TargetKind.Self, new SpawnCreepData
        {
            Creeps = [new() { CreepId = Whelp, GroupId = 2, Position = new(-1, 1) },
                new() { CreepId = Whelp, GroupId = 2, Position = new(1, 1) }],
        }, new DeflectionEffectData
        {
            Factor = FInt.Half,
            ActiveTime = 1000,
            CycleTime = 2000,
            Attribute = ModifiedAttribute.PHY_DAMAGE_REDUCTION,
        })),
        ForAll(Crumble, new CreepDeadStateData { StateType = DIE, EndSetups = [Circle(3, Heroes, Damage(1))] }),
    ];

    static ActionData ForAll(uint id, ActionStateData state, ActionResourceData? resource = null, int range = 0) => new()
    {
        ActionId = id,
        TargetHero = state,
        TargetCreepFriend = state,
        TargetCreepEnemy = state,
        TargetGrid = state,
        TargetSelf = state,
        Resource = resource,
        MaxRange = range,
    };

    static ActionData Skill(uint id, uint cooldown, ActionStateData state, int range = 4) => new()
    {
        ActionId = id,
        TargetCreepEnemy = state,
        TargetGrid = state,
        Resource = cooldown == 0 ? null : new CooldownData { Duration = cooldown, StartListener = Start(id) },
        MaxRange = range,
    };

    static ActionData Attack(uint id, uint duration, SkillSetupData setup) => ForAll(id, Cast(duration, setup), range: 5);

    static ActionData Passive(uint id, params SkillEffectData[] effects) =>
        new() { ActionId = id, Setups = [Single(TargetKind.Self, effects)] };

    static SkillProgressionData<T> At<T>(T value) where T : struct => new() { Values = [value] };

    static LogEventListenerData Start(uint action) => new() { Event = LogicEventType.OnActionStart, ActionIds = [action] };

    static CastStateData Cast(uint duration, SkillSetupData atEnd) =>
        new() { StateType = BREAKABLE_CASTING, Duration = duration, TracksTarget = true, EndSetups = [atEnd] };

    static CircleSkillSetupData Circle(int radius, TargetKind targets, params SkillEffectData[] effects) =>
        new() { Radius = radius, Targets = targets, IsCentredOnCaster = true, Effects = effects };

    static FanSkillSetupData Fan(int radius, params SkillEffectData[] effects) =>
        new() { Radius = radius, Angle = 120, Targets = Foes, Effects = effects };

    static SingleTargetSkillSetupData Single(TargetKind targets, params SkillEffectData[] effects) =>
        new() { Targets = targets, Effects = effects };

    static ProjectileEffectData Fly(TargetKind targets, bool pierces, params SkillEffectData[] effects) =>
        new() { SpawnOffset = new(0, 1), State = Flight(targets, pierces, effects) };

    static SelfCollideStateData Flight(TargetKind targets, bool pierces, params SkillEffectData[] effects) => new()
    {
        Targets = targets,
        Radius = FInt.Half,
        Inner = new DirectionMoveStateData { Speed = 14, Duration = 700 },
        HitSetups = [Single(targets, effects)],
        StopsOnHit = !pierces,
    };

    static PhysicDamageEffectData Damage(int factor) => new() { Factor = factor };

    static PushWithDecelerationEffectData Push(int speed) => new() { PushSpeed = speed, Duration = 300 };

    static MoveSpeedModifierEffectData Slow() => new() { Milliseconds = 1500, Percentage = 60, IsDebuff = true };
}
