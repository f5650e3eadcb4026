using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// The player's hero is down while others fight on. He gets up by himself after a while, or at once for diamonds; the battle
/// doesn't wait.
/// </summary>
public sealed class MultiPlayerBattleContinuePage() : BattleContinuePage(FixedPrices.ContinueTogether)
{
    [Child] readonly Label noticeLabel = null!;
    [Child] readonly Label reviveTimeLabel = null!;
    [Child] readonly Label gemCountLabel = null!;
    [Child] readonly Button reviveHeroButton = null!;
    uint? orderedAt;

    /// <summary>Whether the hero of the player who sits here is down, and others still fight.</summary>
    public static bool IsWanted(GameState state) =>
        state.Mission.IsLevelRunning && state.OwnPlayer() is not { HasNoMoreHero: false }
            && state.Logic.Players.Exists(other => state.Find<PlayerState>(other.Id) is { HasNoMoreHero: false });

    public void OnReviveHeroClick() => Offer("#REVIVE", "#REVIVE_CONFIRM");

    /// <summary>It goes by itself, and the key means the battle's menu as ever.</summary>
    public override bool Back() => false;

    protected override void Enter(object? kept)
    {
        base.Enter(kept);
        noticeLabel.Text = Text("#MP_CONTINUE_DESC", $"{Price}");
    }

    protected override void ShowGems()
    {
        gemCountLabel.Text = Common.ToCommaString(App.Player.Gem);
        reviveHeroButton.Interactable = IsContinueUsable && !IsContinuing && orderedAt is null;
    }

    protected override void Continued()
    {
        orderedAt = Battle?.ClientTag;
        SetContinuing(false);
    }

    protected override void Update()
    {
        if (Battle is not { } battle) return;
        if (battle is not { GameLogic.IsRunning: true, CurrentGameState: { } state } || !IsContinuing && !IsWanted(state))
        {
            Close();
            return;
        }
        ShowTime(state);
        // An order can come too late; what was paid for isn't lost.
        if (orderedAt is not { } last || state.Tag < last + ClientManagerWithServer.OrderPatience) return;
        orderedAt = state.Tag;
        battle.RequestContinue();
    }

    /// <summary>Whole seconds until he gets up by himself.</summary>
    void ShowTime(GameState state)
    {
        if (state.OwnPlayer() is not { } player) return;
        long window = state.Logic.GameData.CoopContinueSteps,
            elapsed = Math.Clamp(state.Tag - (long)player.NoMoreHeroTag, 0, window);
        reviveTimeLabel.Text = $"{(window - elapsed) * GameLogicFacade.StepMilliseconds / 1000}";
    }
}
