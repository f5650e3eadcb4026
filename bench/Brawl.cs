using KelGameLogic;

/// <summary>
/// Three heroes on auto-play against thirty creeps. Nobody ever falls, so that every step costs about the same.
/// </summary>
sealed class Brawl
{
    const uint Attack = 1, Walk = 2, Strike = 3, HeroAi = 1, CreepAi = 2, LastingHp = 2_000_000_000;
    const int Heroes = 3, Creeps = 30;

    static readonly MstDataManager data = CreateData();

    readonly GameLogicFacade logic = new(data);

    /// <param name="isRehearsed">The battle was loaded as the game does it.</param>
    public Brawl(bool isRehearsed = false)
    {
        const uint snapshotCount = 54;
        var room = new BattleRoomInfoData
        {
            MissionID = 1,
            PlayerInfoDataList = [.. Enumerable.Range(1, Heroes).Select(i => new PlayerInfoData
            {
                PlayerID = (uint)i,
                TeamID = 1,
                HeroList = [new HeroData { HeroID = 1, SkillList = [new(Strike, 1)] }],
            })],
        };
        if (isRehearsed) logic.Rehearse(room, snapshotCount);
        logic.StartBattle(room, snapshotCount);
        foreach (var player in logic.Players) logic.Current.Find<PlayerState>(player.Id)!.IsAutoBattle = true;
    }

    public void Step() => logic.StepTo(logic.ServerStep++);

    public void GiveLateCommand(int steps)
    {
        uint tag = logic.CurrentStep - (uint)steps + 2;
        logic.Inbox.Add(new PlayerActionData(data, Walk, logic.Heroes[0].Id, 1, 0, FVector.Zero, tag, tag, isQuickCast: false));
    }

    static MstDataManager CreateData()
    {
        var data = new MstDataManager();
        data.Put(typeof(GameMstData), 1, new GameMstData { Id = 1, ImmovableMass = 1000, EqualMassMultiplier = FInt.Half });
        data.Put(typeof(MissionData), 1, new MissionData { Id = 1, LevelIds = [1] });
        data.Put(typeof(LevelData), 1,
            new LevelData { Id = 1, MapWidth = 24, MapHeight = 24, EntryNodeId = 1, Nodes = Nodes(Waves()) });
        PutActions(data);
        PutAi(data, HeroAi, TargetKind.CreepEnemy,
            new HeroSkillAINodeData { Id = 4, PositiveNodeId = 1, NegativeNodeId = 6, CooldownOffset = 3000 });
        PutAi(data, CreepAi, TargetKind.Hero, new IdleTimerTriggerData { Id = 4, Duration = 900, PositiveNodeId = 6 });
        PutFighters(data);
        return data;
    }

    static void PutActions(MstDataManager data)
    {
        const TargetKind Foes = TargetKind.CreepEnemy | TargetKind.Hero;
        PutAction(data, Attack, 400, new FanSkillSetupData
        {
            Targets = Foes,
            Radius = 3,
            Angle = 90,
            Effects = [new PhysicDamageEffectData()],
        });
        PutAction(data, Strike, 600, new CircleSkillSetupData
        {
            Targets = Foes,
            Radius = 3,
            Effects = [new PhysicDamageEffectData(), Slow()],
        });
        var walk = new MoveWithSpeedStateData { StateType = ObjectStateType.MOVING, Speed = 3 };
        data.Put(typeof(ActionData), Walk,
            new ActionData { ActionId = Walk, TargetHero = walk, TargetCreepEnemy = walk, TargetGrid = walk });
    }

    static void PutFighters(MstDataManager data)
    {
        data.Put(typeof(HeroMstData), 1, new HeroMstData
        {
            Id = 1,
            AiId = HeroAi,
            HitRadius = FInt.Half,
            CollisionRadius = FInt.Half,
            Mass = 20,
            MoveActionId = Walk,
            HpGrowth = new() { BaseValue = 9_000_000 },
            PhysicalAttackGrowth = new() { BaseValue = 10 },
        });
        data.Put(typeof(CreepMstData), 1, new CreepMstData
        {
            Id = 1,
            AiIds = [CreepAi],
            HitRadius = FInt.Half,
            CollisionRadius = FInt.Half,
            Mass = 14,
            MoveActionId = Walk,
            Hp = LastingHp,
            PhysicalAttack = 10,
        });
    }

    static void PutAction(MstDataManager data, uint id, uint duration, SkillSetupData hit)
    {
        var cast = new CastStateData
        {
            StateType = ObjectStateType.BREAKABLE_CASTING,
            Duration = duration,
            TracksTarget = true,
            EndSetups = [hit],
        };
        data.Put(typeof(ActionData), id,
            new ActionData { ActionId = id, TargetHero = cast, TargetCreepEnemy = cast, MaxRange = 4 });
    }

    static void PutAi(MstDataManager data, uint id, TargetKind prey, TriggerNodeData pause)
    {
        AINodeData[] nodes =
        [
            new TargetingClosetData
            {
                Id = 1,
                Priority = TargetPriority.KeepCurrent,
                Kinds = prey,
                Range = 30,
                NextNodeId = 2,
            },
            new DistanceTriggerData
            {
                Id = 2,
                Comparison = CompareOperator.LESS,
                Distance = 2,
                PositiveNodeId = 4,
                NegativeNodeId = 3,
            },
            new MoveNodeData { Id = 3, NextNodeId = 1 },
            pause,
            new ActionNodeData { Id = 6, ActionId = Attack, NextNodeId = 1 },
        ];
        data.Put(typeof(AIFlowData), id, new AIFlowData { Id = id, EntryNodeId = 1, Nodes = Nodes(nodes) });
        data.Put(typeof(AIMasterData), id, new AIMasterData { Id = id, DefaultPhase = new() { FlowId = id } });
    }

    static MoveSpeedModifierEffectData Slow() => new() { Milliseconds = 1000, Percentage = 80, IsDebuff = true };

    static AINodeData[] Waves() =>
    [
        new SpawnCreepNodeData
        {
            Id = 1,
            NextNodeId = 2,
            Creeps = [.. Enumerable.Range(0, Creeps)
                .Select(i => new CreepSpawnData { CreepId = 1, Position = new(i % 10 * 2 - 9, i / 10 * 2 + 4) })],
        },
        new EmptyActionNodeData { Id = 2 },
    ];

    static Dictionary<uint, AINodeData> Nodes(AINodeData[] nodes) => nodes.ToDictionary(node => node.Id);
}
