namespace KelGameLogic;

/// <summary>How far the mission has come. All that belongs to one level begins anew with the next.</summary>
public sealed partial class MissionState : EntityState, IAttackDataSource
{
    TrackedValue<int> levelIndex;

    public new MissionEntity Entity => (MissionEntity)base.Entity;

    /// <summary>The level that is played in this step.</summary>
    public int LevelIndex => levelIndex.Start;

    public LevelData Level => Entity.Levels[LevelIndex];
    public bool IsFirstLevel => LevelIndex == 0;
    public bool IsLastLevel => LevelIndex + 1 == Entity.Levels.Length;

    /// <summary>The first step after the level's introduction; 0 until then.</summary>
    public uint LevelStartTag { get; private set; }

    /// <summary>Commands are executed only while a level runs.</summary>
    public bool IsLevelRunning => Machine.Previous is MissionLevelState;

    /// <summary>Whether the next step executes any.</summary>
    public bool IsLevelGoingOn => Machine.Pending is MissionLevelState;

    public BattleMap Map => Level.Map;

    public LevelAIInstance Ai { get; private set; } = null!;
    public CreepSpawnCounter Spawned { get; private set; } = new();
    public ObjectiveTracker Objectives { get; private set; } = new();

    /// <summary>The client shows the way to an area that nobody has reached.</summary>
    public bool GoFlag { get; set; }

    public void Init(MissionEntity mission, GameState state)
    {
        Init(mission, FVector.Zero, FVector.Zero);
        BeginScript();
        var intro = state.Pool.Take<LevelIntroState>();
        intro.Init(state.Tag, mission);
        PushState(intro, state);
    }

    void BeginScript()
    {
        Ai = Entity.Logic.Pool.Take<LevelAIInstance>();
        Ai.Init(Entity, Level);
    }

    partial void OnCopied(MissionState from)
    {
        if (from.LevelIndex == LevelIndex) return;
        BeginScript();
        Spawned = Entity.Logic.Pool.Take<CreepSpawnCounter>();
        Objectives = Entity.Logic.Pool.Take<ObjectiveTracker>();
    }

    public override void Advance(GameState state)
    {
        base.Advance(state);
        Ai.UpdateStep(state);
    }

    /// <summary>Runs after all objects have moved: counts what has appeared.</summary>
    internal void AdvanceCounters(GameState state) => Spawned.Next(state);

    /// <summary>How many creeps of a group the level has in all, those brought in by skills included.</summary>
    public int ExpectedCreeps(uint groupId) => Level.CountCreepsOfGroup(groupId) + Spawned.SummonedOf(groupId);

    public void StartClock(uint tag) => LevelStartTag = tag;

    internal void GoToNextLevel() => levelIndex.End++;

    /// <summary>With these numbers the level's own obstacles and commands hurt.</summary>
    public AttackData GetAttackData(GameState state) => new()
    {
        PhysicAttack = Level.PhysicalAttack,
        MagicAttack = Level.MagicAttack,
        AttackType = Level.ModelType,
        CriticalChance = Level.CriticalChance,
        CriticalDamage = Level.CriticalDamage,
        HitChance = 100,
    };

    /// <summary>Ends the level from the next step on, if it still runs.</summary>
    public void FinishLevel(GameState state, bool hasFailed)
    {
        if (Running is not MissionLevelState) return;
        var finish = state.Pool.Take<MissionLevelFinishState>();
        finish.Init(state.Tag + 1, Entity, hasFailed);
        OfferNext(finish, state);
    }
}
