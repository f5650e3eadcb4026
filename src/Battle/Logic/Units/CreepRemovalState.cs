namespace KelGameLogic;

/// <summary>The end of a creep that has no action for its death: it leaves the battle.</summary>
public sealed partial class CreepRemovalState : EntityStateInstance<CreepEntity>
{
    public CreepRemovalState() => Type = ObjectStateType.DIE;

    public override StateInstance? Next(GameState state)
    {
        if (state.Find(Owner.Id) is { } creep) creep.Ended = true;
        return null;
    }
}
