namespace KelGameLogic;

/// <summary>
/// The whole world at one step. It is made from the world before it and then advanced through the phases of the step.
/// </summary>
public sealed partial class GameState
{
    const uint FirstObjectId = 101;

    readonly SortedObjects objects = new();
    readonly List<EntityState> newObjects = [];
    readonly List<Entity> waitingEntities = [];
    readonly List<SkillSetupInstance> startedSetups = [];
    uint lastObjectId = FirstObjectId - 1;

    internal GameState(GameLogicFacade logic) => Logic = logic;

    public GameLogicFacade Logic { get; }
    public uint Tag { get; internal set; }
    public GameStateUpdateStatus Status { get; private set; }
    public LogicPool Pool => Logic.Pool;

    /// <summary>Every object of the step, by ascending id.</summary>
    public ReadOnlySpan<EntityState> Objects => objects.Span;

    /// <summary>The ground that obstacles cover, by their ids. Each of them enters itself in every step.</summary>
    public StepMap<uint, ObstacleShape> PlacedObstacles { get; } = new();

    /// <summary>Every set-up that was started in the step, in order: where something struck, for whoever shows it.</summary>
    public IReadOnlyList<SkillSetupInstance> StartedSetups => startedSetups;

    internal void Note(SkillSetupInstance setup) => startedSetups.Add(setup);

    public MissionState Mission => (MissionState)objects.Span[^1];

    /// <summary>The object with this id, or null when it isn't part of the battle (any more).</summary>
    public EntityState? Find(uint id) => id == 0 ? null : objects.Find(id);

    public T? Find<T>(uint id) where T : EntityState => Find(id) as T;

    /// <summary>Whether the walls that stand leave any way to a place.</summary>
    public bool HasWay(EntityState from, FVector to) =>
        Mission.Level.Grid is not { } grid || Logic.Pathfinder.HasWay(grid, from.Position.Start, to);

    /// <summary>The same for the way to a unit, which may touch a wall.</summary>
    public bool HasWay(EntityState from, UnitState to) =>
        Mission.Level.Grid is not { } grid
        || (Logic.Pathfinder.OpenNodeAt(grid, to.Position.Start) is { } goal && HasWay(from, goal.Point));

    /// <summary>Neither in a wall nor in a gate that is shut.</summary>
    public bool IsOpen(FVector place) => Mission.Level.Grid is not { } grid || Logic.Pathfinder.HasWay(grid, place, place);

    public uint NextObjectId()
    {
        if (++lastObjectId == uint.MaxValue) LogicLog.Error("all object id used up.");
        return lastObjectId;
    }

    /// <summary>Brings a new object into the battle: in this step while objects still move, later in the next one.</summary>
    public void AddObject(Entity entity)
    {
        if (Status is GameStateUpdateStatus.NONE or GameStateUpdateStatus.UPDATING_SNAPSHOT)
            newObjects.Add(entity.CreateInitialState(this));
        else waitingEntities.Add(entity);
    }

    internal void Insert(EntityState item)
    {
        if (!objects.Add(item))
            LogicLog.Error($"[ERROR] GameState->AddSnapshotToPool: state already exist in state pool for object id {item.Id}");
    }

    /// <summary>Turns this object into the world that follows <paramref name="previous"/>.</summary>
    internal void CopyFrom(GameState previous)
    {
        Tag = previous.Tag + 1;
        Status = GameStateUpdateStatus.NONE;
        lastObjectId = previous.lastObjectId;
        objects.Clear();
        newObjects.Clear();
        waitingEntities.Clear();
        startedSetups.Clear();
        PlacedObstacles.Clear();
        events.Follow(previous.events);
        foreach (var item in previous.Objects)
            if (!item.Ended) objects.Append(Pool.Copy(item));
        foreach (var entity in previous.waitingEntities) Insert(entity.CreateInitialState(this));
    }
}
