namespace KelGameLogic;

/// <summary>Takes a unit out of what it does.</summary>
public sealed class StopStateData : ActionStateData<StopState>;

public sealed partial class StopState : ActionStateInstance
{
    public override StateInstance? Next(GameState state) => Owner.CreateDefaultState(state);
}
