namespace KelGameLogic.Tests;

/// <summary>
/// Two levels with walls, archers and a boss, for three heroes who have something of everything. These records belong to
/// the tests alone, so that nothing changes when the game is balanced.
/// </summary>
static partial class LongMission
{
    public const uint Walk = 1, Stop = 2, SwitchHero = 3, AutoPlayOn = 4, Enter = 5, Leave = 6, GoOn = 7, Dodge = 8;
    public const uint Cleave = 11, Charge = 12, Quake = 13, Bulwark = 14, Inspire = 15;
    public const uint Shot = 21, Volley = 22, Disc = 23, Palisade = 24, Chase = 25;
    public const uint Spark = 31, Storm = 32, Vortex = 33, Frenzy = 34, Rage = 35;
    const uint Bite = 41, Spit = 42, Stomp = 51, Roar = 52, Crumble = 53;

    public const uint Knight = 101, Archer = 201, Mage = 301;
    const uint Berserk = 302, Grunt = 501, Spitter = 502, Boss = 503, Whelp = 504;
    const uint HeroAi = 1, GruntAi = 2, SpitterAi = 3, BossAi = 4;

    /// <summary>Milliseconds. Until then a late command can still turn a victory round.</summary>
    const uint LateEnd = LongBattle.SnapshotCount * GameLogicFacade.StepMilliseconds;

    const int Width = 14, Height = 20;

    const TargetKind Foes = TargetKind.CreepEnemy, Heroes = TargetKind.Hero;

    public static MstDataManager Data { get; } = CreateData();

    static MstDataManager CreateData()
    {
        var data = new MstDataManager();
        foreach (object record in (object[])[.. World(), .. SharedActions(), .. HeroActions(),
            .. CreepActions(), .. Units(), .. Minds()])
            data.Put(record.GetType(), MstMemberTable.IdOf(record), record);
        return data;
    }

    static object[] World() =>
    [
        new GameMstData
        {
            Id = 1,
            ImmovableMass = 1000,
            EqualMassMultiplier = FInt.Half,
            LowerMassMultiplier = 1,
            MaxCriticalChance = 80,
            SwitchHeroActionId = SwitchHero,
            StopActionId = Stop,
            ContinueActionId = GoOn,
            AutoPlayOnActionId = AutoPlayOn,
            CoopContinueDuration = 5000,
            GlobalCooldown = 300,
        },
        new MissionData { Id = 1, LevelIds = [1, 2] },
        Level(1, [Wall(-1, 0, 1, 1), Wall(3, 3, 4, 4), Wall(-6, -4, 6, -3)],
        [
            Spawn(1, next: 2, (Grunt, -4, 6), (Grunt, -2, 7), (Grunt, 2, 7), (Grunt, 4, 6)),
            new UnitLeftTriggerData
            {
                Id = 2,
                Comparison = CompareOperator.LESS,
                TriggerCount = 2,
                PositiveNodeId = 3,
                NegativeNodeId = 9,
            },
            new EmptyActionNodeData { Id = 9, NextNodeId = 2 },
            new LevelObstacleToggleData { Id = 3, ObstacleIndex = 0, Toggle = 1, NextNodeId = 4 },
            Spawn(4, next: 5, (Spitter, -4, 8), (Spitter, 4, 8), (Grunt, 0, 8)),
            new EmptyActionNodeData { Id = 5 },
        ]),
        Level(2, [Wall(-4, 1, -3, 4), Wall(3, 1, 4, 4)],
        [
            Spawn(1, next: 2, (Boss, 0, 6), (Spitter, -5, 7), (Spitter, 5, 7)),
            new EmptyActionNodeData { Id = 2 },
        ]),
    ];

    /// <summary>A wall that lies low is gone from the start.</summary>
    static LevelData Level(uint id, ObstaclePoints[] walls, AINodeData[] script) => new()
    {
        Id = id,
        MapWidth = Width,
        MapHeight = Height,
        GridColumns = Width,
        GridRows = Height,
        GridCells = CellCodec.EncodeCells(Ground(walls)),
        PreparationDuration = 500,
        TransitDelay = 500,
        FinishDuration = LateEnd,
        Duration = 60_000,
        HeroStartPositions = [new(0, -6), new(-2, -6), new(2, -6)],
        Obstacles = walls,
        PhysicalAttack = 20,
        EntryNodeId = 1,
        FinishConditionId = 90,
        Nodes = TestGraph.Table(
        [
            .. script,
            new AllHeroDieTriggerNode { Id = 90, PositiveNodeId = 98, NegativeNodeId = 91 },
            new LevelTimeOutTriggerData { Id = 91, PositiveNodeId = 98, NegativeNodeId = 92 },
            new UnitKilledTriggerData { Id = 92, GroupId = 1, PositiveNodeId = 99 },
            new MissionEndData { Id = 98, Result = 2 },
            new MissionEndData { Id = 99, Result = 1 },
        ]),
    };

    /// <summary>How many cells lie between each cell and the next wall, as numbers below 0; 1 for a wall.</summary>
    static int[] Ground(ObstaclePoints[] walls)
    {
        (int X, int Y)[] cells = [.. from y in Enumerable.Range(0, Height) from x in Enumerable.Range(0, Width) select (x, y)];
        var solid = cells.Where(cell => walls.Any(wall => wall.InitialToggle == 0
            && FPolygon.ContainsPoint(new(cell.X - Width / 2 + FInt.Half, cell.Y - Height / 2 + FInt.Half), wall.Points, true)))
            .ToArray();
        return [.. cells.Select(cell => solid.Min(wall => Math.Max(Math.Abs(cell.X - wall.X), Math.Abs(cell.Y - wall.Y))))
            .Select(distance => distance == 0 ? 1 : -distance)];
    }

    static ObstaclePoints Wall(int left, int bottom, int right, int top) => new()
    {
        Points = [new(left, bottom), new(right, bottom), new(right, top), new(left, top)],
        InitialToggle = bottom < 0 ? 1 : 0,
    };

    static SpawnCreepNodeData Spawn(uint id, uint next, params (uint Creep, int X, int Y)[] creeps) => new()
    {
        Id = id,
        NextNodeId = next,
        Creeps = [.. creeps.Select(creep =>
            new CreepSpawnData { CreepId = creep.Creep, GroupId = 1, Position = new(creep.X, creep.Y) })],
    };

    static HeroMstData Hero(uint id, uint attack, uint[] skills, uint passive) => new()
    {
        Id = id,
        HitRadius = FInt.Half,
        CollisionRadius = FInt.Half,
        Mass = 20,
        MoveActionId = Walk,
        DodgeActionId = Dodge,
        SwitchInActionId = Enter,
        SwitchOutActionId = Leave,
        SwitchCooldown = 2000,
        BenchHealInterval = 500,
        BenchHealShare = 2,
        BenchHealCap = 50,
        AiId = HeroAi,
        ActiveSkillIds = skills,
        PassiveActionId = passive,
        AutoAttackHandle = new ComboAutoAttackHandleData
        {
            AttackActionIds = [attack],
            Range = id == Knight ? 2 : 5,
            ResetTime = 1000,
        },
        CriticalChance = 20,
        CriticalDamage = 150,
        HpGrowth = new() { BaseValue = 1500 },
        PhysicalAttackGrowth = new() { BaseValue = 80 },
        MagicAttackGrowth = new() { BaseValue = 90 },
        PhysicalDefenseGrowth = new() { BaseValue = 10 },
    };

    static CreepMstData Creep(uint id, uint ai, uint hp, uint death = 0) => new()
    {
        Id = id,
        HitRadius = id == Boss ? 1 : FInt.Half,
        CollisionRadius = id == Boss ? 1 : FInt.Half,
        Mass = id == Boss ? 100u : 14,
        MoveActionId = Walk,
        AiIds = [ai],
        IsBoss = id == Boss ? 1 : 0,
        DeathActionId = death,
        Hp = hp,
        PhysicalAttack = 30,
        PhysicalDefense = 5,
    };

    static object[] Units() =>
    [
        Hero(Knight, Cleave, [Charge, Quake, Dodge, Bulwark], Inspire),
        Hero(Archer, Shot, [Volley, Disc, Dodge, Palisade], Chase),
        Hero(Mage, Spark, [Storm, Vortex, Dodge, Frenzy], Rage),
        Hero(Berserk, Cleave, [Quake, Charge, Dodge, Bulwark], Inspire),
        Creep(Grunt, GruntAi, 300),
        Creep(Spitter, SpitterAi, 200, Crumble),
        Creep(Boss, BossAi, 2000),
        Creep(Whelp, GruntAi, 60),
    ];
}
