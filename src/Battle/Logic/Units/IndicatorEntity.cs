namespace KelGameLogic;

/// <summary>A mark on the ground that shows where a skill is going to land.</summary>
public sealed class IndicatorEntity(Entity creator, uint id, IndicatorEffectData data, FVector position, in ActionContext context,
    SkillSetupData setup, FVector direction)
    : Entity(creator.Logic, id, creator.PlayerId, creator.TeamId)
{
    readonly ActionContext context = context;

    public IndicatorEffectData Data { get; } = data;
    public FVector Position { get; } = position;
    public FVector Direction { get; } = direction == FVector.Zero ? FVector.Up : direction;

    /// <summary>What is going to hit there.</summary>
    public SkillSetupData Setup { get; } = setup;

    public override EntityState CreateInitialState(GameState state)
    {
        var indicator = state.Pool.Take<IndicatorEntityState>();
        indicator.Init(this);
        var shown = state.Pool.Take<IndicatorState>();
        shown.Init(state.Tag, this, context);
        indicator.PushState(shown, state);
        return indicator;
    }
}
