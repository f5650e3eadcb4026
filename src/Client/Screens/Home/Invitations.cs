using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Asks the player whether he follows a friend's call into a party, as soon as nothing more urgent is shown.</summary>
public sealed class Invitations : Component
{
    PartyInviteInfo? partyInviteInfo;
    MessageBoxOverlayPage? box;
    bool isWithheld;

    /// <summary>Only one invitation waits at a time.</summary>
    public void Take(PartyInviteInfo invitation)
    {
        if (partyInviteInfo is null && !box.Alive()) partyInviteInfo = invitation;
        else Log.Warning("Ignoring this invite because player still deciding on the previous invite.");
    }

    protected override void Created() => ConnectorManager.Instance.OnInvitedToParty += Take;

    protected override void Removed() => ConnectorManager.Instance.OnInvitedToParty -= Take;

    protected override void Update()
    {
        if (partyInviteInfo is not { } invitation || !MayAsk()) return;
        partyInviteInfo = null;
        Ask(invitation);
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
        box = ShowYesNo(Text("#PARTY_INVITE_RCV_TITLE"), Text("#PARTY_INVITE_RCV_DESC", invitation.Message), pressed =>
        {
            if (pressed == Buttons.Yes)
                ShowDownBattlePrepUI.Open(ShowDownBattleInfo.Joining(invitation.PartyId, invitation.PartyHost));
        });
    }

    static bool IsShown(CoreUI.Layers layer) => CoreUI.Instance?.GetLayerPageCount(layer) > 0;
}
