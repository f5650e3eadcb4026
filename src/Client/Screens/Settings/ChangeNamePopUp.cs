using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Gives the player another name. The first one is free.</summary>
public sealed class ChangeNamePopUp : GamePage
{
    [Child] readonly TextField changeNameInputField = null!;
    [Child] readonly Button change = null!;
    [Child("Change/Text")] readonly SceneObject changeText = null!;
    [Child("Change/Diamond")] readonly SceneObject diamond = null!;
    [Child("Change/Cost")] readonly Label changeNameCost = null!;

    /// <summary>Null if there is no price.</summary>
    static int? Cost => App.Player.NameChange ? 0 : App.Tables.GetFixedPrice(FixedPrices.NewName);

    public void ChangeNameRequest()
    {
        if (App.Player.Gem < Cost) OfferDiamonds();
        else Ask(new ChangeName(changeNameInputField.Text), answer => Take(answer.Name));
    }

    protected override void Enter(object? kept)
    {
        if (Cost is null) Log.Warning("No Cost for change name!");
        diamond.ActiveSelf = Cost > 0;
        changeText.ActiveSelf = Cost is not 0;
        changeNameCost.Text = Cost is > 0 and var cost ? Common.ToCommaString(cost) : Cost is 0 ? Text("#FREE") : "";
        // The button asks nothing before it takes diamonds, so Enter presses it only while there is no price.
        if (Cost is 0) changeNameInputField.Submit = change;
        changeNameInputField.Changed += _ => LookAtName();
        changeNameInputField.Text = App.UserData.AccountLogin.DisplayName;
        LookAtName();
        changeNameInputField.Focused = true;
        changeNameInputField.Mark();
    }

    /// <summary>Nobody pays for the name that he has.</summary>
    void LookAtName() => change.Interactable = Cost is not null
        && changeNameInputField.Text.Trim() is { Length: > 0 } name && name != App.UserData.AccountLogin.DisplayName;

    void OfferDiamonds() => ShowYesNo(Text("#MBOX_HEADER_NOTICE"), Text("#MBOX_CHANGENAME_NOTENOUGHGEMS"), pressed =>
    {
        if (pressed == Buttons.Yes) GetMore.ShowShop(ShopTarget.Diamonds);
    });

    void Take(string name)
    {
        (App.UserData.AccountLogin.DisplayName, App.Player.NameChange) = (name, false);
        App.UserData.SaveToLocal();
        Scene.Get<TopBarUI>()?.UpdatePlayerName(name);
        Close();
        ShowOk(Text("#MBOX_HEADER_NOTICE"), Text("#SETTINGS_NAMECHANGE"));
    }
}
