using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Finds the boss of the battle and keeps its bar.</summary>
public sealed class BossWatch
{
    uint shownId;

    public HealthBar Bar { get; } = new();

    /// <summary>The boss that is alive; null without one.</summary>
    public CreepState? Shown { get; private set; }

    public void Update(GameState state)
    {
        Shown = Find(state);
        if (Shown is not { } boss) return;
        if (boss.Id != shownId) Bar.Init((int)boss.Stats.MaxHP);
        shownId = boss.Id;
        Bar.Follow(boss);
    }

    internal static CreepState? Find(GameState state)
    {
        foreach (var item in state.Objects)
            if (item is CreepState { Ended: false, IsDead: false, Hp.CurrentHP: > 0 } creep
                && creep.Entity.Model.Kind == ObjectTypeFlag.Boss) return creep;
        return null;
    }
}
