namespace KelGameLogic;

public sealed partial class ObstacleState : EntityState
{
    public new ObstacleEntity Entity => (ObstacleEntity)base.Entity;

    /// <summary>Steps since the obstacle was placed.</summary>
    [Dump("TagElapsed")] public uint ElapsedSteps { get; private set; }

    partial void OnCopied(ObstacleState from) => ElapsedSteps++;

    public void Init(ObstacleEntity obstacle, FVector position, GameState state)
    {
        Init(obstacle, position, FVector.Zero);
        var effect = state.Pool.Take<ObstacleEffectState>();
        effect.Init(state.Tag, obstacle);
        PushState(effect, state);
    }
}
