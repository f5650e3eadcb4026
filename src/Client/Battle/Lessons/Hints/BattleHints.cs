using System.Collections;

namespace Vorsk.Client;

/// <summary>Tells the player of a battle what its mission has to say, one thing at a time.</summary>
sealed class BattleHints
{
    /// <summary>How long something stays that asks for no press.</summary>
    const float Seconds = 5;

    const uint BattleNo = 1;

    /// <summary>Steps for which something that stays until it is done can still be read after it has last helped.</summary>
    const uint ReadingSteps = 80;

    readonly ClientManager battle;
    readonly List<BattleHint> waiting;
    TutorialBattlePopupHandler? popup;
    BattleHint? told;
    bool isDone;
    uint neededAt;

    public BattleHints(ClientManager battle, IEnumerable<BattleHint> hints)
    {
        (this.battle, waiting) = (battle, [.. hints]);
        foreach (var hint in waiting)
        {
            Reset(hint.Condition);
            Reset(hint.Until);
        }
    }

    /// <summary>After each step.</summary>
    public void Ask(uint tag)
    {
        waiting.RemoveAll(hint => hint.Until is { } done && Holds(done, tag));
        bool fightsByHimself = battle.PlayerState is { IsAutoBattle: true };
        if (told?.Until is not null && !isDone) Remind(told, tag, fightsByHimself);
        if (popup.Alive() || battle.Hud is { CutoutPanel.IsAnimating: true }) return;
        var helpful = waiting.Find(hint => (hint.Until is null || !fightsByHimself) && Holds(hint.Condition, tag));
        if (helpful is null) return;
        waiting.Remove(helpful);
        neededAt = tag;
        battle.Run(Tell(helpful));
    }

    /// <summary>The battle is over, and nothing that was said there helps any more.</summary>
    public void End()
    {
        waiting.Clear();
        popup.IfAlive()?.Close();
    }

    void Remind(BattleHint hint, uint tag, bool fightsByHimself)
    {
        isDone = fightsByHimself || Holds(hint.Until, tag);
        if (Holds(hint.Condition, tag)) neededAt = tag;
        popup.IfAlive()?.Remind(isDone || tag < neededAt + ReadingSteps, hint.Shows);
    }

    IEnumerator Tell(BattleHint hint)
    {
        (told, isDone) = (hint, false);
        popup = PopupService.ShowTutorialBattlePopup(
            new(hint.Text, hint.UseButton, hint.Place) { Keys = hint.Keys, Praise = hint.Praise });
        popup.Hand.Taught = hint.Shows;
        if (hint.Until is not null) yield return WaitUntilDone(popup, hint.Praise.Length > 0);
        else if (hint.UseButton) yield return WaitUntilRead(popup);
        else yield return Wait.Seconds(Seconds);
        popup.IfAlive()?.Close();
        told = null;
    }

    IEnumerator WaitUntilDone(TutorialBattlePopupHandler shown, bool isPraised)
    {
        while (shown.IsShown && !isDone) yield return null;
        if (!isPraised || !shown.IsShown || battle.PlayerState is { IsAutoBattle: true }) yield break;
        shown.Praise();
        yield return Wait.Seconds(MISSION_T0_CONSTANTS.TimeBeforeHideInstruction);
    }

    IEnumerator WaitUntilRead(TutorialBattlePopupHandler shown)
    {
        battle.Pause(isBattleFx: true);
        while (shown is { IsShown: true, IsButtonClicked: false }) yield return null;
        battle.Resume(isBattleFx: true);
    }

    /// <summary>What must hold before is asked first, since nobody else does that.</summary>
    static bool Holds(TutorialBattleCondition? condition, uint tag)
    {
        if (condition is null) return true;
        if (condition.PreCondition is { AlreadyTriggered: false } before) Holds(before, tag);
        return condition.IsConditionTriggered(tag);
    }

    static void Reset(TutorialBattleCondition? condition)
    {
        for (; condition is not null; condition = condition.PreCondition) condition.Reset(BattleNo);
    }
}
