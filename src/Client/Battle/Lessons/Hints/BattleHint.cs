namespace Vorsk.Client;

/// <summary>Something that a mission tells its player once, as soon as it helps him.</summary>
[Authored]
public sealed class BattleHint
{
    /// <summary>The key of what is said.</summary>
    public string Text { get; set; } = "";
    public TUTORIAL_POPUP_POS Place { get; set; } = TUTORIAL_POPUP_POS.Top;

    /// <summary>The battle stands still until the player has read it.</summary>
    public bool UseButton { get; set; }

    /// <summary>What a hand points at meanwhile.</summary>
    public BattleUIType Shows { get; set; }
    public TutorialBattleCondition? Condition { get; set; }
}
