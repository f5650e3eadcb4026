using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Counts the player's hits that follow each other closely.</summary>
public sealed class ComboCounter
{
    uint lastHit;

    public uint Hits { get; private set; }

    public void Reset(uint tag) => (Hits, lastHit) = (0, tag);

    /// <summary>Takes in what the player's heroes struck in a step.</summary>
    public void Count(GameState state, uint playerId)
    {
        foreach (ref readonly var hit in state.Events(LogicEventType.OnActionDoDamage))
            if (hit.Context.Command.PlayerId == playerId && hit.Context.Action is { SkillType: 0 }
                && state.Find(hit.TargetId) is { } target && target.PlayerId != playerId)
                RegisterHit(1, state.Tag, Window(state));
    }

    /// <param name="window">Seconds within which hits belong together.</param>
    public void RegisterHit(uint count, uint tag, float window)
    {
        if (Since(tag) > window) Hits = 0;
        (Hits, lastHit) = (Hits + count, tag);
    }

    /// <summary>How much of the time for another hit has passed.</summary>
    public float Progress(GameState state, float fraction) =>
        Math.Min(1, (Since(state.Tag) + fraction * ClientManager.TimeStepDuration) / Window(state));

    float Since(uint tag) => (tag - lastHit) * ClientManager.TimeStepDuration;

    static float Window(GameState state) =>
        state.Logic.GameData.ComboTime.ToFloat() is > 0 and var milliseconds ? milliseconds / 1000 : 2;
}
