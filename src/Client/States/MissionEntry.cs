namespace AppStates;

/// <summary>The battle that the next states are about.</summary>
/// <param name="MissionId">Its battle record.</param>
public sealed record MissionEntry(uint MissionId, BattleSimulation.Mode Mode)
{
    /// <summary>As an event names it; null for an event that names none.</summary>
    public static MissionEntry? Of(IReadOnlyList<object?> param) =>
        param is [uint id, BattleSimulation.Mode mode, ..] ? new(id, mode) : null;
}
