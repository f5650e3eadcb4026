namespace Vorsk.Client;

/// <summary>The parts of every level, in their order.</summary>
public enum LevelPhase
{
    /// <summary>The heroes take their places; nobody can act yet.</summary>
    Intro,
    Playing,
    /// <summary>Won or lost.</summary>
    Finished,
    /// <summary>The way to the next level.</summary>
    Transition,
}
