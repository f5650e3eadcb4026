namespace KelGameLogic;

public enum OverTimeState
{
    None = 0,
    Heal = 1,
    Damage = 2,
}

/// <summary>An effect that goes on hurting or healing its unit.</summary>
public interface IOverTimeEffect
{
    OverTimeState CurrentState { get; }

    /// <summary>HP still to come or to go.</summary>
    uint LeftOverValue { get; }
}
