namespace Core;

/// <summary>What a lesson of the first battle hands over, and what begins and ends it.</summary>
/// <param name="Taught">The controls that the player gets to know.</param>
/// <param name="Used">What they tell when he uses them.</param>
sealed record BattleLessonPlan(BattleUIType Taught, ConstEvents Used)
{
    /// <summary>Each success sounds a note higher than the one before.</summary>
    public required int Note { get; init; }

    /// <summary>
    /// With these words the battle's script opens and closes the lesson. Without the first one it opens at once, without the
    /// second it ends with the praise.
    /// </summary>
    public ConstEvents? Opens { get; init; }
    public ConstEvents? Closes { get; init; }

    /// <summary>Seconds in which the last blow is still seen before the lesson opens.</summary>
    public float Delay { get; init; }

    /// <summary>What can be seen and used until the lesson opens.</summary>
    public BattleUIType ShownBefore { get; init; }
    public BattleUIType UsableBefore { get; init; }

    /// <summary>What can be seen from then on, and what can be used once the player has done what he was asked.</summary>
    public BattleUIType Shown { get; init; }
    public BattleUIType Usable { get; init; }

    /// <summary>Skills aim by themselves during the lesson.</summary>
    public bool CastsAtOnce { get; init; }
}
