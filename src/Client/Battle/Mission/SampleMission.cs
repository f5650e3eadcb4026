using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A small battle made in code: three heroes against waves of foes.</summary>
public static class SampleMission
{
    const uint Attack = 1, Walk = 2, Strike = 3, Stop = 4, HeroAi = 1, CreepAi = 2, Creep = 501, Waves = 2, CreepsPerWave = 5;

    public static BattleRoomInfoData CreateRoom(bool autoPlay) => new()
    {
        MissionID = 1,
        RoomID = BattleRoomInfoData.SINGLE_PLAYER_ROOM_ID,
        IsAutoPlay = autoPlay,
        PlayerInfoDataList =
        [
            new() { HeroList = [.. ((uint[])[101, 201, 302]).Select(id => new HeroData { HeroID = id, SkillList = [new(Strike, 1)] })] },
        ],
    };

    public static void PutInto(MstDataManager data)
    {
        data.Put(typeof(GameMstData), 1, new GameMstData { Id = 1, ImmovableMass = 1000, EqualMassMultiplier = FInt.Half, StopActionId = Stop });
        data.Put(typeof(MissionData), 1, new MissionData { Id = 1, LevelIds = [1, 2] });
        PutLevel(1);
        PutLevel(2);

        const TargetKind Foes = TargetKind.CreepEnemy | TargetKind.Hero;
        PutAction(Attack, 400, new FanSkillSetupData { Targets = Foes, Radius = 3, Angle = 90, Effects = [new PhysicDamageEffectData()] });
        PutAction(Strike, 600, new CircleSkillSetupData { Targets = Foes, Radius = 3, Effects = [new PhysicDamageEffectData()] });
        var walk = new MoveWithSpeedStateData { StateType = ObjectStateType.MOVING, Speed = 3 };
        data.Put(typeof(ActionData), Walk, new ActionData { ActionId = Walk, TargetHero = walk, TargetCreepEnemy = walk, TargetGrid = walk });

        PutAi(HeroAi, TargetKind.CreepEnemy, new HeroSkillAINodeData { Id = 4, PositiveNodeId = 1, NegativeNodeId = 6, CooldownOffset = 3000 });
        PutAi(CreepAi, TargetKind.Hero, new IdleTimerTriggerData { Id = 4, Duration = 900, PositiveNodeId = 6 });
        foreach (uint id in (uint[])[101, 201, 302])
            data.Put(typeof(HeroMstData), id, new HeroMstData
            {
                Id = id,
                AiId = HeroAi,
                HitRadius = FInt.Half,
                CollisionRadius = FInt.Half,
                Mass = 20,
                MoveActionId = Walk,
                HpGrowth = new() { BaseValue = 900 },
                PhysicalAttackGrowth = new() { BaseValue = 100 },
            });
        data.Put(typeof(CreepMstData), Creep, new CreepMstData
        {
            Id = Creep,
            AiIds = [CreepAi],
            HitRadius = FInt.Half,
            CollisionRadius = FInt.Half,
            Mass = 14,
            MoveActionId = Walk,
            Hp = 300,
            PhysicalAttack = 10,
        });

        void PutLevel(uint id) => data.Put(typeof(LevelData), id, new LevelData
        {
            Id = id,
            MapWidth = 12,
            MapHeight = 20,
            PreparationDuration = 2000,
            TransitDelay = 1500,
            Duration = 80000,
            HeroStartPositions = [new(0, -8)],
            EntryNodeId = 1,
            FinishConditionId = 900,
            Nodes = Nodes(Script()),
        });

        void PutAction(uint id, uint duration, SkillSetupData hit)
        {
            var cast = new CastStateData
            {
                StateType = ObjectStateType.BREAKABLE_CASTING,
                Duration = duration,
                TracksTarget = true,
                EndSetups = [hit],
            };
            data.Put(typeof(ActionData), id, new ActionData { ActionId = id, TargetHero = cast, TargetCreepEnemy = cast, MaxRange = 4 });
        }

        void PutAi(uint id, TargetKind prey, TriggerNodeData pause)
        {
            AINodeData[] nodes =
            [
                new TargetingClosetData { Id = 1, Priority = TargetPriority.KeepCurrent, Kinds = prey, Range = 30, NextNodeId = 2 },
                new DistanceTriggerData { Id = 2, Comparison = CompareOperator.LESS, Distance = 2, PositiveNodeId = 4, NegativeNodeId = 3 },
                new MoveNodeData { Id = 3, NextNodeId = 1 },
                pause,
                new ActionNodeData { Id = 6, ActionId = Attack, NextNodeId = 1 },
            ];
            data.Put(typeof(AIFlowData), id, new AIFlowData { Id = id, EntryNodeId = 1, Nodes = Nodes(nodes) });
            data.Put(typeof(AIMasterData), id, new AIMasterData { Id = id, DefaultPhase = new() { FlowId = id } });
        }
    }

    static AINodeData[] Script() =>
    [
        .. Enumerable.Range(1, (int)Waves).Select(wave => new SpawnCreepNodeData
        {
            Id = (uint)wave,
            NextNodeId = (uint)wave + 1,
            Creeps = [.. Enumerable.Range(0, (int)CreepsPerWave).Select(i => new CreepSpawnData { CreepId = Creep, GroupId = 1, Position = new(i * 2 - 4, wave * 3) })],
        }),
        new EmptyActionNodeData { Id = Waves + 1 },
        new AllHeroDieTriggerNode { Id = 900, PositiveNodeId = 999, NegativeNodeId = 902 },
        new UnitKilledTriggerData { Id = 902, GroupId = 1, PositiveNodeId = 998 },
        new MissionEndData { Id = 998, Result = 1 },
        new MissionEndData { Id = 999 },
    ];

    static Dictionary<uint, AINodeData> Nodes(AINodeData[] nodes) => nodes.ToDictionary(node => node.Id);
}
