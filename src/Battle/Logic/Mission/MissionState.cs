namespace KelGameLogic;

public sealed partial class MissionState : EntityState
{
    public new MissionEntity Entity => (MissionEntity)base.Entity;

    public int LevelIndex { get; private set; }
    public LevelData Level => Entity.Levels[LevelIndex];

    /// <summary>Commands are executed only while a level runs.</summary>
    public bool IsLevelRunning => true;

    public BattleMap Map => Level.Map;

    public CreepSpawnCounter Spawned { get; private set; } = new();

    public void Init(MissionEntity mission) => Init(mission, FVector.Zero, FVector.Zero);

    /// <summary>Runs after all objects have moved: counts what has appeared and what has been gathered.</summary>
    internal void AdvanceCounters(GameState state) => Spawned.Next(state);
}
