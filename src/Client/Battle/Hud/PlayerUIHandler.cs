using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The player's part of a layout: the heroes, and the places for everything that steers them.</summary>
public sealed class PlayerUIHandler : Component
{
    /// <summary>The place of the ultimate among the skill cards.</summary>
    public const int ULTI_INDEX = 3;

    bool? shownAutoPlay;

    [Child] public MainHeroIconHandler MainHeroIcon { get; private set; } = null!;
    public List<BattleHeroIconHandler> OtherHeroIconHandlers { get; set; } = [];

    /// <summary>Places of the skill cards, the ultimate last.</summary>
    public List<RectTransform> SkillCardContainers { get; set; } = [];
    [Child] public RectTransform MovementParent { get; private set; } = null!;
    [Child(Optional = true)] public RectTransform? AutoAttackParent { get; private set; }
    [Child(Optional = true)] public RectTransform? DodgeParent { get; private set; }
    [Child] public RectTransform CancelParent { get; private set; } = null!;

    /// <summary>Around the whole screen while the hero is nearly defeated, or stunned.</summary>
    [Child] public SceneObject LowHpBorder { get; private set; } = null!;
    [Child] public SceneObject StunEffectBorder { get; private set; } = null!;

    [Child("AutoPlay/Icon")] readonly Image autoPlayIcon = null!;

    /// <summary>Of the button while the heroes fight by themselves.</summary>
    public Color AutoPlayColor { get; set; } = Color.Parse("#FFDC74");

    /// <summary>The place of a skill card; null if there is none of this index.</summary>
    public RectTransform? GetSkillUIContainer(int index) => (uint)index < (uint)SkillCardContainers.Count ? SkillCardContainers[index] : null;

    public void SetStunVisualEffect(bool isStunned) => StunEffectBorder.ActiveSelf = isStunned;

    public void OnAutoPlayClicked()
    {
        if (ClientManager.Instance is not { } client || !client.RequestAutoPlayToggle()) return;
        EventSystem.Instance?.Broadcast(ConstEvents.BattleInputManager_AutoPlay, this, true);
    }

    internal void Init(PlayerState player)
    {
        for (int i = 0; i < OtherHeroIconHandlers.Count; i++)
            OtherHeroIconHandlers[i].HeroIndex = i + 1 == player.SelectedHeroIndex ? 0 : i + 1;
    }

    internal void UpdatePerFrame(GameState state, float percent)
    {
        foreach (var icon in OtherHeroIconHandlers) icon.UpdatePerFrame(state, percent);
        MainHeroIcon.UpdatePerFrame(state, percent);
        if (ClientManager.Instance!.PlayerState is { } player) ShowAutoPlay(player.IsAutoBattle);
    }

    void ShowAutoPlay(bool isOn)
    {
        if (shownAutoPlay == isOn) return;
        shownAutoPlay = isOn;
        autoPlayIcon.Color = isOn ? AutoPlayColor : Color.White;
    }
}
