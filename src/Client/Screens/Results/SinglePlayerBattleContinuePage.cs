using System.Collections;
using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>All heroes are down. The battle stands still until the player gets them up for diamonds, or gives up.</summary>
public sealed class SinglePlayerBattleContinuePage : GamePage
{
    const float LastLookSeconds = 1;

    [Child] readonly PurseAmount gems = null!;
    [Child] readonly Label gemCostLabel = null!;
    [Child] readonly Button continueBattleButton = null!;
    [Child] readonly HeroStage stage = null!;
    PlayerInfo player = null!;
    bool battleEnded;
    Routine? continuing;

    static ClientManager? Battle => ClientManager.Instance;
    static int? Price => App.Tables.GetFixedPrice(FixedPrices.ContinueAlone);

    public bool IsContinueUsable => Price is { } price && App.Player.Gem >= price;

    public void OnContinueBattleClick()
    {
        if (battleEnded || continuing is not null) return;
        if (!IsContinueUsable) Log.Warning($"Cannot do battle continue because of lack of currency. Needs {Price} != Yours: {App.Player.Gem}");
        else ShowYesNo(Text("#MBOX_HEADER_CONTINUE"), Text("#MBOX_MSG_CONTINUE_CONFIRM"), OnConfirmedContinue);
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
        player = App.Player;
        player.ProcessInfoChange += UpdateGemCount;
        if (Price is null) Log.Warning($"Cannot continue battle because there is no price for {FixedPrices.ContinueAlone}.");
        gemCostLabel.Text = $"{Price}";
        UpdateGemCount();
        var heroes = BattleRoomInfoDataManager.Instance.Data.PlayerInfoDataList.FirstOrDefault()?.HeroList ?? [];
        for (int i = 0; i < heroes.Count && i < OwnTeams.Places; i++)
            stage.AttachHeroModelMain(App.Tables.GetHeroMetaID(heroes[i].HeroID), i switch { 0 => OwnTeams.Middle, 1 => OwnTeams.Left, _ => OwnTeams.Right }, "defeat_01pre");
    }

    protected override object? Leave()
    {
        player.ProcessInfoChange -= UpdateGemCount;
        Battle?.Resume(isBattleFx: false);
        return null;
    }

    void UpdateGemCount()
    {
        gems.Show(App.Player.Gem);
        continueBattleButton.Interactable = IsContinueUsable && continuing is null;
    }

    void OnConfirmedContinue(Buttons pressed)
    {
        if (pressed != Buttons.Yes || battleEnded || continuing is not null) return;
        if (BattleRoomInfoDataManager.Instance.Mission is { } mission)
            Ask(new BattleContinueMessage(mission.Id), _ => continuing = Run(GoOn()), _ =>
            {
                // The box that tells why stands over the end of the battle.
                GiveUp();
                return false;
            });
        else
        {
            Log.Warning("Cannot find mission master of this battle.");
            Close();
        }
    }

    /// <summary>The page goes when the heroes are up, or with the battle.</summary>
    IEnumerator GoOn()
    {
        UpdateGemCount();
        Battle?.RequestContinue();
        Battle?.Resume(isBattleFx: false);
        while (Battle?.PlayerState is { HasNoMoreHero: true }) yield return null;
        yield return Wait.UnscaledSeconds(LastLookSeconds);
        Close();
    }

    /// <returns>Whether the battle ends now.</returns>
    bool GiveUp()
    {
        if (battleEnded || continuing is not null) return false;
        battleEnded = true;
        if (Battle?.PlayerState is { } state) state.WillNotContinue = true;
        Close();
        return true;
    }
}
