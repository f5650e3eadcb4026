namespace KelGameLogic;

public sealed partial class GameState
{
    readonly List<EntityState> leaving = [];

    /// <summary>The phases of a step, after its commands. Every pass goes through all objects before the next begins.</summary>
    internal void Advance()
    {
        Logic.Statistics.ClearFrom(Tag);
        MoveObjects();
        UpdateStatus();
        Avoid();
        Space.Rebuild(this);
        Collide();
        Space.Rebuild(this);
        Logic.DigestIfWanted(this);
    }

    void MoveObjects()
    {
        Status = GameStateUpdateStatus.UPDATING_SNAPSHOT;
        leaving.Clear();
        foreach (var item in Objects)
        {
            if (item.Ended) leaving.Add(item);
            item.Advance(this);
        }
        // Objects made meanwhile join at once, and may make others.
        for (int i = 0; i < newObjects.Count; i++)
        {
            Insert(newObjects[i]);
            newObjects[i].Advance(this);
        }
        newObjects.Clear();
        Mission.AdvanceCounters(this);
        foreach (var item in leaving) objects.Remove(item);
    }

    void UpdateStatus()
    {
        Status = GameStateUpdateStatus.UPDATING_STATUS;
        foreach (var item in Objects) item.UpdateStatus(this);
        Status = GameStateUpdateStatus.UPDATING_COMPLETE;
    }

    void Avoid()
    {
        foreach (var item in Objects)
            if (item is CreepState creep) creep.PrepareAvoidance(this);
        foreach (var item in Objects)
            if (item is CreepState creep) creep.ApplyAvoidance(this);
    }

    void Collide()
    {
        foreach (var item in Objects) item.ComputeUnitCollision(this);
        foreach (var item in Objects) item.ApplyCollisionForce(this);
        foreach (var item in Objects) item.ComputeObstacleCollision(this);
        foreach (var item in Objects) item.ApplyCollisionForce(this);
    }
}
