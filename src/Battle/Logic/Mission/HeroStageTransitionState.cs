namespace KelGameLogic;

/// <summary>A hero that is carried to the next level.</summary>
public sealed partial class HeroStageTransitionState : EntityStateInstance<HeroEntity>
{
    uint duration;
    FVector destination;

    public HeroStageTransitionState() => Type = ObjectStateType.STAGE_TRANSITION;

    public void Init(uint startStep, HeroEntity hero, LevelData finished, FVector place)
    {
        Init(startStep, hero);
        duration = finished.TransitDelaySteps - 1;
        destination = place;
    }

    public override StateInstance? Next(GameState state)
    {
        state.Find(Owner.Id)!.JumpTo(destination, FVector.Up);
        return state.Tag + 1 >= StartStep + duration ? Owner.CreateDefaultState(state) : this;
    }
}
