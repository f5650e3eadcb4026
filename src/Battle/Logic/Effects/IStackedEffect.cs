namespace KelGameLogic;

/// <summary>An effect that counts how often it was applied.</summary>
public interface IStackedEffect
{
    int StackCount { get; }

    /// <summary>Sets another cap, or with null the one of the effect's own record.</summary>
    void ChangeCap(GameState state, uint? cap);
}
