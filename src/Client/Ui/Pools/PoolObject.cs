namespace Vorsk.Client;

/// <summary>Something short-lived that is used again and again, such as a number that rises from a unit.</summary>
public class PoolObject : Component
{
    /// <summary>Whether somebody uses it.</summary>
    public bool IsAlive { get; private set; }

    internal Transform? PoolerTransform { get; set; }

    public virtual void Spawn()
    {
        IsAlive = true;
        Object.ActiveSelf = true;
    }

    /// <summary>Gives it back to its pool.</summary>
    public virtual void Death()
    {
        IsAlive = false;
        if (Running && PoolerTransform.Alive()) Object.SetParent(PoolerTransform.Object);
        Object.ActiveSelf = false;
    }
}
