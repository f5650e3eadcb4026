using AppStates;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Asks the player whether he follows a friend's call into a party, as soon as nothing more urgent is shown.</summary>
public sealed class Invitations : Component
{
    PartyInviteInfo? partyInviteInfo, asked;
    bool isWithheld;

    /// <summary>Only one invitation waits at a time, and never the one that the player is just asked about.</summary>
    public void Take(PartyInviteInfo invitation)
    {
        if (partyInviteInfo is null && invitation != asked) partyInviteInfo = invitation;
        else Log.Warning("Ignoring this invite because player still deciding on the previous invite.");
    }

    protected override void Created() => ConnectorManager.Instance.OnInvitedToParty += Take;

    protected override void Removed() => ConnectorManager.Instance.OnInvitedToParty -= Take;

    protected override void Update()
    {
        if (partyInviteInfo is not { } invitation || asked is not null || !MayAsk()) return;
        partyInviteInfo = null;
        Ask(invitation);
    }

    bool MayAsk()
    {
        // Home can still be seen while a battle is read.
        bool mustWait = IsShown(CoreUI.Layers.Loading) || IsShown(CoreUI.Layers.Dialogue) || IsShown(CoreUI.Layers.Tutorial)
            || StateManager.Instance?.IsInState<HomeAppState>() == false;
        if (mustWait && !isWithheld)
            Log.Warning("Withholding player invite because core UI has more than 1 layer in loading, dialogue or tutorial");
        isWithheld = mustWait;
        return !mustWait;
    }

    void Ask(PartyInviteInfo invitation)
    {
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.PARTY_INVITE_RECEIVE);
        asked = invitation;
        ShowYesNo(Text("#PARTY_INVITE_RCV_TITLE"), Text("#PARTY_INVITE_RCV_DESC", invitation.Message), pressed =>
        {
            asked = null;
            if (pressed != Buttons.Yes) return;
            // He can't follow two.
            partyInviteInfo = null;
            ShowDownBattlePrepUI.Open(ShowDownBattleInfo.Joining(invitation.PartyId, invitation.PartyHost));
        });
    }

    static bool IsShown(CoreUI.Layers layer) => CoreUI.Instance?.GetLayerPageCount(layer) > 0;
}
