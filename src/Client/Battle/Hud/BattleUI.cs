using KelGameLogic;

namespace Vorsk.Client;

/// <summary>One of the two layouts of the battle's interface: the upright or the lying one.</summary>
public sealed class BattleUI : Component
{
    const float FadeTime = 0.2f;

    /// <summary>Everything that only matters while the heroes fight.</summary>
    [Child] readonly CanvasGroup fight = null!;

    /// <summary>The way to the pause menu, which stays between the levels.</summary>
    [Child] readonly CanvasGroup menu = null!;

    [Child] readonly SceneObject objectiveButton = null!;
    [Child("SettingButton/Icon")] readonly Image settingIcon = null!;

    /// <summary>On the button of the menu where it can't make the battle wait.</summary>
    public Sprite? TogetherSprite { get; set; }

    /// <summary>Without the pause menu, the objectives, and the wave and its time.</summary>
    [NotAuthored]
    public bool HidesMenu
    {
        get;
        set => objectiveButton.ActiveSelf = !(LevelUI.HidesTime = field = value);
    }

    [Child] public PlayerUIHandler PlayerUI { get; private set; } = null!;
    [Child] public LevelUIHandler LevelUI { get; private set; } = null!;
    [Child] public StatusEffectUIHandler StatusEffectUI { get; private set; } = null!;
    [Child] public ObjectiveUIListHandler ObjectiveUIHandler { get; private set; } = null!;

    /// <summary>Several players fight here, and no key brings in the hero of another one.</summary>
    internal void SetTogether()
    {
        settingIcon.Sprite = TogetherSprite;
        foreach (var icon in PlayerUI.OtherHeroIconHandlers) icon.Object.Find("Key")?.Destroy();
    }

    /// <summary>Shows what suits the part of the level.</summary>
    /// <param name="phase">Null once the battle is decided.</param>
    internal void Show(LevelPhase? phase)
    {
        Fade(fight, phase == LevelPhase.Playing);
        Fade(menu, phase != null && !HidesMenu);
    }

    internal void UpdatePerFrame(GameState state, float percent, BattleHud hud)
    {
        if (state.OwnPlayer() is { } player)
        {
            PlayerUI.UpdatePerFrame(state, player, percent);
            if (player.SelectedHero(state) is { } hero) StatusEffectUI.UpdatePerFrame(hero, state);
        }
        LevelUI.UpdatePerFrame(state, percent, hud.Combo, hud.Boss);
        if (!HidesMenu) ObjectiveUIHandler.UpdateUI(hud.Objectives, hud.Boss.Shown != null);
    }

    static void Fade(CanvasGroup group, bool appear)
    {
        group.BlocksPointer = appear;
        group.Object.StopTweens();
        group.FadeTo(appear ? 1 : 0, FadeTime);
    }
}
