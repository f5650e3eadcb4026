using System.Globalization;

namespace KelGameLogic.Tests;

/// <summary>Puts a unit of a battle into a state and writes down where it is after each step.</summary>
static class MoveTrack
{
    /// <summary>Begins the state with the next step, as the first of an action that was commanded then.</summary>
    public static ActionStateInstance Begin(TestBattle battle, uint unit, ActionStateData move, FVector aim = default,
        uint target = 0, int level = 0)
    {
        var mover = battle.State.Find(unit)!;
        var command = new PlayerActionData(battle.Data, 0, unit, mover.PlayerId, target, aim, tag: battle.Tag + 1);
        var context = new ActionContext(battle.State, command) { LevelIndex = level };
        var state = move.CreateState(battle.Tag + 1, mover.Entity, context, isFirstState: true);
        mover.OfferNext(state, battle.State);
        return state;
    }

    /// <summary>Steps the battle while the unit is in such a state.</summary>
    /// <returns>Its places: "1 2 3" on the x axis, "1,2 2,4" elsewhere.</returns>
    public static string Follow<TState>(TestBattle battle, uint unit, int longest = 100) where TState : StateInstance
    {
        List<string> places = [];
        for (battle.Step(); battle.State.Find(unit)!.Running is TState && places.Count < longest; battle.Step())
            places.Add(Text(battle.State.Find(unit)!.Position.End));
        return string.Join(' ', places);
    }

    public static string Text(FVector place) => Round(place.y) == "0" ? Round(place.x) : $"{Round(place.x)},{Round(place.y)}";

    static string Round(FInt value) => (Math.Round(value.ToDouble(), 2) + 0.0).ToString(CultureInfo.InvariantCulture);
}
