namespace KelGameLogic;

/// <summary>The mission as part of the battle: it runs the script of its levels.</summary>
public sealed class MissionEntity(GameLogicFacade logic, BattleRoomInfoData room) : Entity(logic, ObjectId, playerId: 0, teamId: 0)
{
    public const uint ObjectId = uint.MaxValue;

    public BattleRoomInfoData Room { get; } = room;
    public MissionData Data { get; } = logic.Data.GetData<MissionData>(room.MissionID)!;

    public override EntityState CreateInitialState(GameState state)
    {
        var mission = state.Pool.Take<MissionState>();
        mission.Init(this);
        return mission;
    }
}
