using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells over the player's hero what holds it up, without being asked.</summary>
public static class HeroHints
{
    /// <summary>A blow has broken off what the hero did. What the player breaks off himself needs no word.</summary>
    public static bool IsInterrupted(this HeroState hero, GameState state)
    {
        if (!hero.IsDisabled) return false;
        foreach (ref readonly var broken in state.Events(LogicEventType.OnActionInterrupted))
            if (broken.Context.Command.OwnerId == hero.Id) return true;
        return false;
    }

    /// <summary>What an action says whose charges are used up.</summary>
    public static BattleHintType EmptyChargesHint(this HeroState hero)
    {
        foreach (var resource in hero.Resources.Values)
            if (resource is StackedCooldown { StackCount: 0, Data.EmptyChargesVisual: not BattleHintType.None } empty)
                return empty.Data.EmptyChargesVisual;
        return BattleHintType.None;
    }
}
