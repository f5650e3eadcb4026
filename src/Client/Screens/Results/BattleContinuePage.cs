using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>All heroes of the player are down, and may get up again for diamonds.</summary>
/// <param name="price">The row of the shop that says how many.</param>
public abstract class BattleContinuePage(long price) : GamePage
{
    [Child] protected readonly Label gemCostLabel = null!;
    PlayerInfo player = null!;

    protected static ClientManager? Battle => ClientManager.Instance;

    protected int? Price => App.Tables.GetFixedPrice(price);

    public bool IsContinueUsable => Price is { } cost && App.Player.Gem >= cost;

    /// <summary>The player has paid, or is about to.</summary>
    protected bool IsContinuing { get; private set; }

    /// <summary>The number of diamonds has changed, or whether they are being paid.</summary>
    protected abstract void ShowGems();

    /// <summary>The heroes have been told to get up.</summary>
    protected virtual void Continued() { }

    /// <returns>Whether the player needn't read why.</returns>
    protected virtual bool Refused() => false;

    protected override void Enter(object? kept)
    {
        player = App.Player;
        player.ProcessInfoChange += ShowGems;
        if (Price is null) Log.Warning($"Cannot continue battle because there is no price for {price}.");
        gemCostLabel.Text = $"{Price}";
        ShowGems();
    }

    protected override object? Leave()
    {
        player.ProcessInfoChange -= ShowGems;
        return null;
    }

    /// <summary>Asks once more before it costs anything. Without enough diamonds nothing happens.</summary>
    protected void Offer(string title, string message)
    {
        if (!IsContinuing && IsContinueUsable)
            Hold(ShowYesNo(Text(title), Text(message, Price!),
                pressed => { if (pressed == Buttons.Yes && !IsContinuing) Pay(); }));
    }

    void Pay()
    {
        if (BattleRoomInfoDataManager.Instance.Mission is not { } mission)
        {
            Log.Warning("Cannot find mission master of this battle.");
            return;
        }
        SetContinuing(true);
        Ask(new BattleContinueMessage(mission.Id), _ =>
        {
            Battle?.RequestContinue();
            Continued();
        }, _ =>
        {
            SetContinuing(false);
            return Refused();
        });
    }

    protected void SetContinuing(bool continues)
    {
        IsContinuing = continues;
        ShowGems();
    }
}
