using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Everything that lasts on one unit. What isn't there any more in a step ends with it.</summary>
sealed class UnitStatuses(UnitController unit)
{
    /// <summary>What lasts longer belongs to the unit, as the firmness of a boss; it is no news.</summary>
    const uint LongestSteps = 12_000;

    readonly List<StatusEffectView> shown = [];
    readonly List<EffectInstance> effects = [];

    public IReadOnlyList<StatusEffectView> Shown => shown;

    /// <summary>Something keeps the unit from being seen in this step.</summary>
    public bool HidesModel { get; private set; }

    /// <summary>It is turned into another fighter.</summary>
    public bool IsTransformed { get; private set; }

    public void Step(UnitState state, GameState world, BattleActors battle)
    {
        effects.Clear();
        state.CollectEffects(effects);
        HidesModel = IsTransformed = false;
        foreach (var effect in effects)
        {
            if (effect is TransformationEffect { HasTurnedBack: true }) continue;
            if (effect is TransformationEffect { Ended: false }) IsTransformed = true;
            if (effect is HideMeshEffect { Data: HideMeshData { Hides: true } }) HidesModel = true;
            if (effect.Ended || effect.Duration > LongestSteps
                || effect is AttributeStackableEffect { IsForStackReference: true }) continue;
            if (battle.FindStatusLook(effect) is { } look) View(look, battle).Update(effect, world.Tag);
        }
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].LastFrameStep != world.Tag) Remove(i, battle);
            // Who waits beside the field takes nothing along that is seen there.
            else if (state.IsUnselected) shown[i].TakeOff();
            else shown[i].PutOn(unit, battle.Effects);
        }
    }

    public void Clear(BattleActors battle)
    {
        while (shown.Count > 0) Remove(shown.Count - 1, battle);
        HidesModel = IsTransformed = false;
    }

    StatusEffectView View(StatusLook look, BattleActors battle)
    {
        foreach (var view in shown)
            if (view.Look == look) return view;
        var made = battle.Cache.GetStatus<StatusEffectView>();
        made.Begin(look);
        shown.Add(made);
        return made;
    }

    void Remove(int index, BattleActors battle)
    {
        shown[index].TakeOff();
        battle.Cache.AddClientStatusStateToCache(shown[index]);
        shown.RemoveAt(index);
    }
}
