namespace Vorsk.Client;

/// <summary>Something that a mission tells its player for some seconds, as soon as it helps him.</summary>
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

    /// <summary>It is only true while its condition holds, and goes as soon as that doesn't.</summary>
    public bool Passes { get; set; }

    /// <summary>
    /// The player has done it: until then it comes again after a while, and after that it isn't said any more. Nor is it while
    /// his heroes fight by themselves.
    /// </summary>
    public TutorialBattleCondition? Until { get; set; }

    /// <summary>The controls whose keys do it.</summary>
    public BattleUIType Keys { get; set; }

    /// <summary>The key of what is said once he has done it.</summary>
    public string Praise { get; set; } = "";
}
