using System.Collections;

namespace Vorsk.Client;

/// <summary>Tells the player of a battle what its mission has to say, one thing at a time.</summary>
sealed class BattleHints
{
    /// <summary>
    /// Steps for which something stays that asks for no press, and after which something is said again that wasn't followed.
    /// </summary>
    const uint ReadingSteps = 100, RestingSteps = 300;

    const uint BattleNo = 1;

    readonly ClientManager battle;
    readonly List<BattleHint> waiting;
    TutorialBattlePopupHandler? popup;
    BattleHint? told;
    bool isDone, hasPassed;
    uint restedAt;

    public BattleHints(ClientManager battle, IEnumerable<BattleHint> hints)
    {
        (this.battle, waiting) = (battle, [.. hints]);
        foreach (var hint in waiting)
        {
            Reset(hint.Condition);
            Reset(hint.Until);
        }
    }

    /// <summary>The battle waits until the player says that he has read it.</summary>
    public bool IsBeingRead => popup.IfAlive() is { IsShown: true, Data.UseButton: true, IsButtonClicked: false };

    /// <summary>After each step.</summary>
    public void Ask(uint tag)
    {
        waiting.RemoveAll(hint => hint.Until is { } done && Holds(done, tag));
        isDone |= told?.Until is { } asked && Holds(asked, tag);
        hasPassed |= told is { Passes: true } && !Holds(told.Condition, tag);
        if (popup.Alive() || IsLate || battle.Hud is { CutoutPanel.IsAnimating: true }) return;
        var helpful = waiting.Find(hint =>
            (hint.Until is null || tag >= restedAt) && CanFollow(hint) && Holds(hint.Condition, tag));
        if (helpful is null) return;
        waiting.Remove(helpful);
        battle.Run(Tell(helpful));
    }

    /// <summary>The battle is over, and nothing that was said there helps any more.</summary>
    public void End()
    {
        waiting.Clear();
        popup.IfAlive()?.Close();
    }

    /// <summary>The last seconds are counted down where hints are shown, and nobody reads any more.</summary>
    bool IsLate => battle.Hud is { Current.LevelUI.WaveTimerUI.IsCountingDown: true };

    /// <summary>
    /// Nobody has to do anything while his heroes fight by themselves, nor can he send anybody in when no other one stands.
    /// </summary>
    bool CanFollow(BattleHint hint) => battle.PlayerState is not { } player
        || (hint.Until is null || !player.IsAutoBattle)
        && (hint.Shows != BattleUIType.CharacterSwitches || player.NextAvailableHeroId(battle.CurrentGameState!) != 0);

    IEnumerator Tell(BattleHint hint)
    {
        (told, isDone, hasPassed) = (hint, false, false);
        popup = PopupService.ShowTutorialBattlePopup(
            new(hint.Text, hint.UseButton, hint.Place) { Keys = hint.Keys, Praise = hint.Praise });
        popup.Hand.Taught = hint.Shows;
        yield return hint.UseButton ? WaitUntilRead(popup) : WaitUntilDone(popup, hint);
        popup.IfAlive()?.Close();
        told = null;
        if (hint.Until is null || isDone) yield break;
        waiting.Add(hint);
        restedAt = battle.ClientTag + RestingSteps;
    }

    IEnumerator WaitUntilDone(TutorialBattlePopupHandler shown, BattleHint hint)
    {
        uint end = battle.ClientTag + ReadingSteps;
        while (shown.IsShown && !isDone && !hasPassed && battle.ClientTag < end && CanFollow(hint) && !IsLate) yield return null;
        if (!isDone || !shown.IsShown || hint.Praise.Length == 0) yield break;
        shown.Praise();
        yield return shown.Stay(MISSION_T0_CONSTANTS.TimeBeforeHideInstruction);
    }

    IEnumerator WaitUntilRead(TutorialBattlePopupHandler shown)
    {
        battle.Pause(isBattleFx: true);
        while (IsBeingRead) yield return null;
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
