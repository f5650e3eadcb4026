using System.Collections;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The battle stands still until the player gets his heroes up, or gives up.</summary>
[Needs(typeof(CanvasGroup))]
public sealed class SinglePlayerBattleContinuePage() : BattleContinuePage(FixedPrices.ContinueAlone)
{
    const float LastLookSeconds = 1;

    [Child] readonly PurseAmount gems = null!;
    [Child] readonly Button continueBattleButton = null!;
    [Child] readonly HeroStage stage = null!;

    /// <summary>Leads to more diamonds, and draws the eye if they are too few.</summary>
    [Child] readonly Animator plus = null!;
    bool battleEnded;

    public void OnContinueBattleClick()
    {
        if (!battleEnded) Offer("#MBOX_HEADER_CONTINUE", "#MBOX_MSG_CONTINUE_CONFIRM");
    }

    public void OnReturnHomeClick() => GiveUp();

    public void OnReturnBattlePrepClick()
    {
        if (GiveUp()) EventSystem.Instance?.Broadcast(ConstEvents.Battle_RetrySuggested, this);
    }

    /// <summary>More diamonds, without leaving the battle.</summary>
    public void OnMoreGemsClick() => CoreUI.Show<BattleContinueShopPage>();

    /// <summary>The player has to choose.</summary>
    public override bool Back() => true;

    protected override void Enter(object? kept)
    {
        Battle?.Pause(isBattleFx: false);
        base.Enter(kept);
        var heroes = BattleRoomInfoDataManager.Instance.Data.PlayerInfoDataList.FirstOrDefault()?.HeroList ?? [];
        for (int i = 0; i < heroes.Count && i < OwnTeams.Places; i++)
            stage.AttachHeroModelMain(App.Tables.GetHeroMetaID(heroes[i].HeroID),
                i switch { 0 => OwnTeams.Middle, 1 => OwnTeams.Left, _ => OwnTeams.Right }, "defeat_01pre");
    }

    protected override object? Leave()
    {
        Battle?.Resume(isBattleFx: false);
        return base.Leave();
    }

    protected override void ShowGems()
    {
        gems.Show(App.Player.Gem);
        continueBattleButton.Interactable = IsContinueUsable;
        // Who has paid can't choose anything else any more.
        Get<CanvasGroup>()!.Interactable = !IsContinuing;
        plus.Play(IsContinueUsable ? "Rest" : "Pulse");
    }

    protected override void Continued() => Run(GoOn());

    /// <summary>The box that tells why stands over the end of the battle.</summary>
    protected override bool Refused()
    {
        GiveUp();
        return false;
    }

    /// <summary>The page goes when the heroes are up, or with the battle.</summary>
    IEnumerator GoOn()
    {
        Battle?.Resume(isBattleFx: false);
        while (Battle?.PlayerState is { HasNoMoreHero: true }) yield return null;
        // Nobody strikes them before the player sees them. The price is still heard.
        Battle?.Pause(isBattleFx: true);
        yield return Wait.UnscaledSeconds(LastLookSeconds);
        Close();
    }

    /// <returns>Whether the battle ends now.</returns>
    bool GiveUp()
    {
        if (battleEnded || IsContinuing) return false;
        battleEnded = true;
        if (Battle?.PlayerState is { } state) state.WillNotContinue = true;
        Close();
        return true;
    }
}
