namespace KelGameLogic;

/// <summary>A level is played: its script runs until it ends the level.</summary>
public sealed partial class MissionLevelState : EntityStateInstance<MissionEntity>
{
    public MissionLevelState() => Type = ObjectStateType.IDLE;

    public override StateInstance? Next(GameState state)
    {
        state.Mission.Ai.RunAI(state);
        return this;
    }
}
