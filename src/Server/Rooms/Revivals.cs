namespace Vorsk.Server;

/// <summary>How often a hero may get up again in a battle, because his player has paid for it. Any thread may use it.</summary>
sealed class Revivals
{
    readonly Lock gate = new();
    int paid, used;
    bool hasEnded;

    /// <summary>The step for which the last one was used.</summary>
    public uint UsedAt { get; private set; }

    /// <summary>The player has paid for one.</summary>
    /// <returns>False when the battle is over.</returns>
    public bool Add()
    {
        lock (gate)
        {
            if (!hasEnded) paid++;
            return !hasEnded;
        }
    }

    /// <summary>The payment didn't count after all.</summary>
    public void Remove()
    {
        lock (gate) paid--;
    }

    /// <returns>False when none is left.</returns>
    public bool Use(uint step)
    {
        lock (gate)
        {
            if (used >= paid) return false;
            used++;
            UsedAt = step;
            return true;
        }
    }

    /// <summary>The last one was used too late.</summary>
    public void TakeBack()
    {
        lock (gate) used--;
    }

    /// <summary>The battle is over.</summary>
    /// <returns>How many were used.</returns>
    public int End()
    {
        lock (gate)
        {
            hasEnded = true;
            return used;
        }
    }
}
