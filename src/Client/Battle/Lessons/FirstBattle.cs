namespace Core;

/// <summary>Seconds of the first battle's lessons.</summary>
static class MISSION_T0_CONSTANTS
{
    public const float WelcomeDuration = 3, TimeBeforeHideInstruction = 1.5f, PraiseDisplayTiming = 2;
}

/// <summary>What all lessons of the first battle do with the player's controls.</summary>
static class FirstBattle
{
    const float Edge = 36;

    /// <summary>Null where there is no battle.</summary>
    public static BattleInputManager? Hands => BattleInputManager.Instance.IfAlive();

    /// <summary>In the yard nothing else lies at the upper edge of the screen, and foes come from there.</summary>
    public static TutorialBattlePopupHandler Say(Lesson lesson) =>
        PopupService.ShowTutorialBattlePopup(TutorialBattlePopupData.Of(lesson) with { Offset = Edge });

    public static void TakeControls()
    {
        Hands?.SetVisible(false, BattleUIType.All);
        Hands?.SetActive(false, BattleUIType.All);
        Hands?.SetEventThrowable(false, BattleUIType.All);
    }

    /// <summary>Adds to what can be seen and used already.</summary>
    public static void Give(BattleUIType shown, BattleUIType usable)
    {
        Hands?.SetVisible(true, shown);
        if (usable != BattleUIType.None) Hands?.SetActive(true, usable);
    }

    /// <summary>The player can do everything again, and nobody listens any more.</summary>
    public static void GiveAll()
    {
        Give(BattleUIType.All, BattleUIType.All);
        Hands?.SetEventThrowable(false, BattleUIType.All);
        Hands?.EnableSkillQuickCastOnly(false);
    }
}
