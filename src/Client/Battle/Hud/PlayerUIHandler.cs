using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The player's part of a layout: the heroes, and the places of everything that steers them.</summary>
public sealed class PlayerUIHandler : Component
{
    [Child("AutoPlay/Icon")] readonly Image autoPlayIcon = null!;
    bool? shownAutoPlay;

    public bool IsPortrait { get; set; }

    [Child] public MainHeroIconHandler MainHeroIcon { get; private set; } = null!;
    public List<BattleHeroIconHandler> OtherHeroIconHandlers { get; set; } = [];

    [Child] public SceneObject SkillsParent { get; private set; } = null!;
    [Child] public SceneObject MovementParent { get; private set; } = null!;
    [Child] public SceneObject CancelParent { get; private set; } = null!;

    /// <summary>Around the whole screen while the hero is stunned.</summary>
    [Child] public SceneObject StunEffectBorder { get; private set; } = null!;

    /// <summary>What can be switched off by itself: one group for each <see cref="BattleUIType"/>, in their order.</summary>
    public List<CanvasGroup> Groups { get; set; } = [];

    /// <summary>Of the button while the heroes fight by themselves.</summary>
    public Color AutoPlayColor { get; set; } = Color.Parse("#FFDC74");

    /// <summary>The place of a skill card; null if there is none of this index.</summary>
    public SceneObject? GetSkillUIContainer(int index) => Get<ActionCards>()!.SkillCardContainers.ElementAtOrDefault(index);

    internal void Init(PlayerState player)
    {
        for (int i = 0; i < OtherHeroIconHandlers.Count; i++)
            OtherHeroIconHandlers[i].Init(i + 1 == player.SelectedHeroIndex ? 0 : i + 1, player.SelectedHeroIndex);
    }

    internal void UpdatePerFrame(GameState state, PlayerState player, float percent)
    {
        foreach (var icon in OtherHeroIconHandlers) icon.UpdatePerFrame(state, percent);
        MainHeroIcon.UpdatePerFrame(state, percent);
        StunEffectBorder.ActiveSelf = player.SelectedHero(state)?.IsStunned == true;
        if (shownAutoPlay == player.IsAutoBattle) return;
        shownAutoPlay = player.IsAutoBattle;
        autoPlayIcon.Color = player.IsAutoBattle ? AutoPlayColor : Color.White;
    }

    protected override void Activated()
    {
        // Heroes may have changed while the other layout was seen.
        if (ClientManager.Instance?.PlayerState is { } player) Init(player);
        if (BattleInputManager.Instance is not { } hands) return;
        for (int i = 0; i < Groups.Count; i++) hands.AddCanvasGroup(IsPortrait, (BattleUIType)(1 << i), Groups[i]);
        hands.ToggleCurrentCanvasGroup(IsPortrait);
        hands.InitUI(MovementParent, SkillsParent, Get<ActionCards>()!.SkillCardContainers, CancelParent);
    }

    protected override void Deactivated() => BattleInputManager.Instance?.DeInitUI();
}
