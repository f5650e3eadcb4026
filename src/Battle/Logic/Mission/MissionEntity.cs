namespace KelGameLogic;

/// <summary>The mission as part of the battle: it runs the script of its levels.</summary>
public sealed class MissionEntity(GameLogicFacade logic, BattleRoomInfoData room)
    : Entity(logic, ObjectId, playerId: 0, teamId: 0)
{
    public const uint ObjectId = uint.MaxValue;

    public MissionData Data { get; } = FindMission(logic.Data, room.MissionID);

    /// <summary>In the order of play.</summary>
    public LevelData[] Levels { get; } = FindMission(logic.Data, room.MissionID).GetLevels(logic.Data);

    public override EntityState CreateInitialState(GameState state)
    {
        var mission = state.Pool.Take<MissionState>();
        mission.Init(this, state);
        return mission;
    }

    public override StateInstance CreateDefaultState(GameState state)
    {
        var level = state.Pool.Take<MissionLevelState>();
        level.Init(state.Tag + 1, this);
        return level;
    }

    static MissionData FindMission(MstDataManager data, uint id) =>
        data.GetData<MissionData>(id) ?? throw new ArgumentException($"There is no mission {id} in the master data.");
}
