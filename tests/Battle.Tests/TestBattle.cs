namespace KelGameLogic.Tests;

/// <summary>
/// A battle without files: records made in code, units placed by hand, steps on request.
/// <code>
/// var battle = new TestBattle();
/// var hero = battle.AddHero(new FVector(0, -3));
/// var foe = battle.AddCreep(new FVector(0, 2));
/// battle.Start();
/// battle.Step(20);
/// Assert.True(battle.State.Find&lt;CreepState&gt;(foe)!.IsDead);
/// </code>
/// </summary>
sealed class TestBattle
{
    const uint SnapshotCount = 54;

    readonly List<(uint Creep, FVector Position, uint Team, uint Group, uint Ai)> creeps = [];
    readonly List<HeroData> heroes = [];
    readonly Dictionary<uint, FVector> heroPositions = [];

    public TestBattle(bool recycling = true, LevelData? level = null)
    {
        Logic = new GameLogicFacade(Data) { Recycling = recycling };
        Put(new GameMstData
        {
            Id = 1,
            ImmovableMass = 10_000,
            LowerMassMultiplier = FInt.One,
            EqualMassMultiplier = FInt.Half,
            HigherMassMultiplier = FInt.Zero,
        });
        Put(1, new MissionData { Id = 1, LevelIds = [1] });
        Data.Put(typeof(LevelData), 1, level ?? new LevelData { Id = 1, MapWidth = 40, MapHeight = 40 });
        Put(new HeroMstData
        {
            Id = 101,
            HitRadius = FInt.Half,
            CollisionRadius = FInt.Half,
            Mass = 20,
            HpGrowth = new() { BaseValue = 1000 },
        });
        Put(new CreepMstData { Id = 501, HitRadius = FInt.Half, CollisionRadius = FInt.Half, Mass = 14, Hp = 300 });
    }

    /// <summary>Off, the level runs from the start and the heroes stay where the test puts them.</summary>
    public bool PlaysIntroduction { get; init; }

    /// <summary>Each hero has a player of its own; else one player has them all.</summary>
    public bool IsCoop { get; init; }

    public MstDataManager Data { get; } = new();
    public GameLogicFacade Logic { get; }
    public GameState State => Logic.Current;
    public uint Tag => Logic.CurrentStep;

    public void Put(GameMstData game) => Put(game.Id, game);
    public void Put(HeroMstData hero) => Put(hero.Id, hero);
    public void Put(CreepMstData creep) => Put(creep.Id, creep);
    public void Put(ActionData action) => Put(action.ActionId, action);
    public void Put(LevelData level) => Put(level.Id, level);
    public void Put(MissionData mission) => Put(mission.Id, mission);

    /// <summary>A field with a wall from 4 to 5 on the x axis, 5 long to both sides of it.</summary>
    public void PutWall() => Put(new LevelData
    {
        Id = 1,
        MapWidth = 40,
        MapHeight = 40,
        Obstacles = [new ObstaclePoints { Points = [new(4, -5), new(5, -5), new(5, 5), new(4, 5)] }],
    });

    /// <summary>Adds a record, or puts it in the place of the one with the same id.</summary>
    void Put<T>(uint id, T record) where T : class
    {
        Data.TableOf(typeof(T))?.Remove(id);
        Data.Put(typeof(T), id, record);
    }

    /// <returns>The id that the hero will have in the battle.</returns>
    public uint AddHero(FVector position, uint heroId = 101)
    {
        uint id = AddHero(heroId);
        heroPositions.Add(id, position);
        return id;
    }

    /// <summary>A hero where heroes enter the battle.</summary>
    public uint AddHero(uint heroId = 101, List<ActionInfoData>? skills = null, List<ActionInfoData>? gear = null)
    {
        heroes.Add(new HeroData { HeroID = heroId, SkillList = skills ?? [], GearList = gear ?? [] });
        return 1 + (uint)heroes.Count - 1 + 4;
    }

    /// <returns>The id that the creep will have in the battle.</returns>
    public uint AddCreep(FVector position, uint creepId = 501, uint team = 2, uint group = 0, uint ai = 0)
    {
        creeps.Add((creepId, position, team, group, ai));
        return 100 + (uint)creeps.Count;
    }

    public TestBattle Start()
    {
        List<PlayerInfoData> players = IsCoop
            ? [.. heroes.Select((hero,
                index) => new PlayerInfoData { PlayerID = 1 + (uint)index, TeamID = 1, HeroList = [hero] })]
            : [new() { PlayerID = 1, TeamID = 1, HeroList = heroes }];
        Logic.StartBattle(new BattleRoomInfoData { MissionID = 1, PlayerInfoDataList = players }, SnapshotCount);
        if (!PlaysIntroduction) State.Mission.Running!.StartStep = 0;
        foreach (var (hero, position) in heroPositions) State.Find(hero)!.Position.Set(position);
        foreach (var (creep, position, team, group, ai) in creeps)
            State.AddObject(new CreepEntity(Logic, Data.GetData<CreepMstData>(creep)!, State.NextObjectId(), playerId: 0, team)
            {
                SpawnPosition = position,
                GroupId = group,
                AiId = ai,
            });
        Step();
        return this;
    }

    public void Step(int steps = 1)
    {
        for (int i = 0; i < steps; i++) Logic.StepTo(Logic.ServerStep++);
    }

    /// <summary>Gives a player's command for the next step, or for an earlier one.</summary>
    public void Command(uint unit, uint action, uint target = 0, FVector position = default, uint? tag = null,
        bool isQuickCast = false) =>
        Logic.Inbox.Add(new PlayerActionData(Data, action, unit, 1, target, position, tag ?? Logic.ServerStep,
            tag ?? Logic.ServerStep, isQuickCast));

    /// <summary>The cause of a hit of one object on another, now.</summary>
    public ActionContext ContextOf(uint source, uint target, uint action = 0) =>
        new(State, new PlayerActionData(Data, action, source, 1, target, FVector.Zero, Tag));
}
