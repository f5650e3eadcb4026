namespace Vorsk.Client;

/// <summary>What the buttons do that don't belong to the fight.</summary>
public sealed partial class BattleHud
{
    [Child("DescriptionBox")] readonly BattleSkillDescriptionObject skillDescription = null!;

    public SoundClip? ButtonSound { get; set; }

    void ListenToButtons()
    {
        if (BattleInputManager.Instance is not { } hands) return;
        hands.SkillDescriptionManager =
            new SkillDescriptionManager(Scene.Templates.Load<SkillDescriptionSettings>("ui/battle/SkillDescriptions"),
                skillDescription);
        hands.ObjectiveClicked += PlayClick;
        hands.ObjectiveClicked += Objectives.OnClicked;
        hands.SettingClicked += OnSettingButtonClicked;
        // What sounds before, waits with the battle.
        hands.SettingClicked += PlayClick;
        hands.AutoPlayClicked += PlayClick;
        hands.AutoPlayClicked += OnAutoPlayClicked;
        hands.SwitchHeroClicked += static button => button.Get<BattleHeroIconHandler>()?.OnOtherHeroClicked();
    }

    void PlayClick() => Play(ButtonSound);

    /// <summary>Stops the battle and opens its menu.</summary>
    public void OnSettingButtonClicked()
    {
        if (isDecided || isLesson || CutoutPanel.IsAnimating) return;
        if (ClientManager.Instance is not { MayOpenMenu: true } client) return;
        client.Pause(isBattleFx: false);
        SettingMenu.OpenMenuUI();
    }

    void OnAutoPlayClicked()
    {
        if (ClientManager.Instance is not { } client) return;
        bool isDone = client.RequestAutoPlayToggle();
        BattleInputManager.Instance?.Announce(ConstEvents.BattleInputManager_AutoPlay, BattleUIType.AutoPlay,
            Current.PlayerUI, isDone);
    }
}
