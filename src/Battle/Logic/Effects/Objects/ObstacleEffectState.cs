namespace KelGameLogic;

/// <summary>Puts an obstacle onto the ground.</summary>
public class ObstacleEffectData : SkillEffectData;

/// <summary>The obstacle while it stands.</summary>
public sealed partial class ObstacleEffectState : EntityStateInstance<ObstacleEntity>
{
    public ObstacleEffectState() => Type = ObjectStateType.IDLE;

    public override StateInstance? Next(GameState state) => this;
}
