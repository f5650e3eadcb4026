using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// Asks the player whether he follows a friend's call into a party, as soon as nothing more urgent is shown. The friend hears if
/// he doesn't.
/// </summary>
public sealed class Invitations : Component
{
    /// <summary>Seconds for which a friend waits for the answer.</summary>
    const float Patience = 60;

    PartyInviteInfo? partyInviteInfo;
    MessageBoxOverlayPage? box;
    double waitsUntil;
    bool isWithheld;

    static ConnectorManager Connector => ConnectorManager.Instance;

    /// <summary>Only one invitation waits at a time.</summary>
    public void Take(PartyInviteInfo invitation)
    {
        if (partyInviteInfo is null) (partyInviteInfo, waitsUntil) = (invitation, Time.UnscaledNow + Patience);
        else if (partyInviteInfo.PartyId != invitation.PartyId)
        {
            Log.Warning("Ignoring this invite because player still deciding on the previous invite.");
            Connector.RefuseInvitation(invitation.PartyId);
        }
    }

    protected override void Created() => Connector.OnInvitedToParty += Take;

    protected override void Removed()
    {
        Connector.OnInvitedToParty -= Take;
        if (partyInviteInfo is not null) Refuse(partyInviteInfo);
    }

    protected override void Update()
    {
        if (partyInviteInfo is not { } invitation) return;
        if (Time.UnscaledNow > waitsUntil) Refuse(invitation);
        else if (box is null && MayAsk()) Ask(invitation);
    }

    bool MayAsk()
    {
        bool mustWait = IsShown(CoreUI.Layers.Loading) || IsShown(CoreUI.Layers.Dialogue) || IsShown(CoreUI.Layers.Tutorial);
        if (mustWait && !isWithheld)
            Log.Warning("Withholding player invite because core UI has more than 1 layer in loading, dialogue or tutorial");
        isWithheld = mustWait;
        return !mustWait;
    }

    void Ask(PartyInviteInfo invitation)
    {
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.PARTY_INVITE_RECEIVE);
        string question = Text("#PARTY_INVITE_RCV_DESC", invitation.Message);
        box = ShowYesNo(Text("#PARTY_INVITE_RCV_TITLE"), question, pressed =>
        {
            if (pressed == Buttons.Yes) Follow(invitation);
            else Refuse(invitation);
        });
    }

    void Follow(PartyInviteInfo invitation)
    {
        Forget();
        ShowDownBattlePrepUI.Open(ShowDownBattleInfo.Joining(invitation.PartyId, invitation.PartyHost));
    }

    void Refuse(PartyInviteInfo invitation)
    {
        Forget();
        Connector.RefuseInvitation(invitation.PartyId);
    }

    void Forget()
    {
        CoreUI.Instance?.HidePage(box);
        (partyInviteInfo, box) = (null, null);
    }

    static bool IsShown(CoreUI.Layers layer) => CoreUI.Instance?.GetLayerPageCount(layer) > 0;
}
