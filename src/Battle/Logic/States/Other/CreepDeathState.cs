namespace KelGameLogic;

/// <summary>A creep dies by an action of its own and leaves the battle with it.</summary>
public sealed class CreepDeadStateData : ActionStateData<CreepDeathState>;

public sealed partial class CreepDeathState : ActionStateInstance
{
    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        End(state);
        if (state.Find(Owner.Id) is CreepState creep) creep.Ended = true;
        return this;
    }
}
