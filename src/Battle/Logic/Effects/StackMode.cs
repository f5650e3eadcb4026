namespace KelGameLogic;

/// <summary>How a further application changes the number of stacks.</summary>
public enum StackMode
{
    Set = 0,
    SetUpToCap = 1,
    Add = 2,
    AddUpToCap = 3,
}

public static class StackModeExtensions
{
    static bool IsCapped(this StackMode mode) => mode is StackMode.SetUpToCap or StackMode.AddUpToCap;

    /// <summary>A first application that brings more than the cap allows brings nothing.</summary>
    public static uint Begin(this StackMode mode, int count, uint cap) =>
        count > 0 && (!mode.IsCapped() || count <= cap) ? (uint)count : 0;

    /// <param name="added">Negative to take stacks away.</param>
    public static uint Change(this StackMode mode, uint present, int added, uint cap)
    {
        long count = mode is StackMode.Add or StackMode.AddUpToCap ? present + (long)added : added;
        if (mode.IsCapped()) count = Math.Min(count, cap);
        return (uint)Math.Max(0, count);
    }
}
