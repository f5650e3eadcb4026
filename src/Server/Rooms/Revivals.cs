namespace Vorsk.Server;

/// <summary>How often a hero may get up again in a battle, because his player has paid for it. Any thread may use it.</summary>
sealed class Revivals
{
    readonly Lock gate = new();
    int left;
    bool hasEnded;

    /// <summary>The step for which the last one was used.</summary>
    public uint UsedAt { get; private set; }

    /// <summary>The player has paid for one.</summary>
    /// <returns>False when the battle is over.</returns>
    public bool Add()
    {
        lock (gate)
        {
            if (!hasEnded) left++;
            return !hasEnded;
        }
    }

    /// <summary>The payment didn't count after all.</summary>
    public void Remove()
    {
        lock (gate) left--;
    }

    /// <returns>False when there is none.</returns>
    public bool Use(uint step)
    {
        lock (gate)
        {
            if (left <= 0) return false;
            left--;
            UsedAt = step;
            return true;
        }
    }

    /// <summary>The battle is over.</summary>
    /// <returns>How many are left.</returns>
    public int End()
    {
        lock (gate)
        {
            hasEnded = true;
            return left;
        }
    }
}
