namespace KelGameLogic;

/// <summary>An effect that counts how often it was applied.</summary>
public interface IStackedEffect
{
    int StackCount { get; }
}
