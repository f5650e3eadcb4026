using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What lasts on the player's hero, as a row of small pictures in the order in which it came.</summary>
public sealed class StatusEffectUIHandler : Component
{
    /// <summary>By the name of its template, each picture that was ever shown.</summary>
    readonly Dictionary<string, SceneObject> icons = [];
    uint shownStep;

    public void UpdatePerFrame(HeroState hero, GameState state)
    {
        if (shownStep == state.Tag) return;
        shownStep = state.Tag;
        var statuses = Scene.Get<BattleActors>()?.FindUnit(hero.Id)?.Statuses;
        foreach (var (name, icon) in icons)
            if (icon.ActiveSelf && !Has(statuses, name)) icon.ActiveSelf = false;
        for (int i = 0; i < statuses?.Count; i++)
            if (statuses[i].Icon is { Length: > 0 } name) Show(name);
    }

    static bool Has(IReadOnlyList<StatusEffectView>? statuses, string icon)
    {
        for (int i = 0; i < statuses?.Count; i++)
            if (statuses[i].Icon == icon) return true;
        return false;
    }

    void Show(string name)
    {
        if (!icons.TryGetValue(name, out var icon)) icons[name] = icon = Scene.Templates.Create(name, Object);
        else if (!icon.ActiveSelf) icon.MoveToFront();
        icon.ActiveSelf = true;
    }
}
