namespace KelGameLogic;

/// <summary>Perhaps lets the unit that gave the command find objective items.</summary>
public sealed class IncrementObjectiveCountData : SkillEffectData
{
    [StorageKey("objective_type")] public ObjectiveKind Kind { get; init; }

    /// <summary>How often the dice are thrown. Each success is one item.</summary>
    [StorageKey("objective_count")] public uint Throws { get; init; }

    /// <summary>Percent.</summary>
    [StorageKey("percentage")] public FInt Chance { get; init; }

    public override void Apply(GameState state, in ActionContext context)
    {
        uint found = 0;
        for (uint i = 0; i < Throws; i++)
            if (state.Logic.Random.Next(FInt.Zero, 100) < Chance) found++;
        if (found != 0 && state.Find(context.Command.OwnerId) is { } finder)
            state.Mission.Objectives.Add(finder.Position.Start, found, Kind);
    }
}
