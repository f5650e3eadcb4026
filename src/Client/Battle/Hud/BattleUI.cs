using KelGameLogic;

namespace Vorsk.Client;

/// <summary>One of the two layouts of the battle's interface: the upright or the lying one.</summary>
public sealed class BattleUI : Component
{
    [Child] public PlayerUIHandler PlayerUI { get; private set; } = null!;
    [Child] public LevelUIHandler LevelUI { get; private set; } = null!;
    [Child] public StatusEffectUIHandler StatusEffectUI { get; private set; } = null!;
    [Child] public ObjectiveUIListHandler ObjectiveUIHandler { get; private set; } = null!;
    [Child] public BattleHintUI BattleHintUI { get; private set; } = null!;

    internal void UpdatePerFrame(GameState state, float percent, BattleHud hud)
    {
        if (state.Find<PlayerState>(ClientManager.Instance!.PlayerId) is { } player)
        {
            PlayerUI.UpdatePerFrame(state, player, percent);
            if (player.SelectedHero(state) is { } hero) ShowHero(hero, state, percent);
        }
        LevelUI.UpdatePerFrame(state, percent, hud.Combo, hud.Boss);
        ObjectiveUIHandler.UpdateUI(hud.Objectives);
    }

    void ShowHero(HeroState hero, GameState state, float percent)
    {
        StatusEffectUI.UpdatePerFrame(hero, state);
        BattleHintUI.Follow(hero.Position.OnGround(percent));
    }
}
