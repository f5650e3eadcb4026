using static Core.UI.MessageBox;

namespace Vorsk.Client;

/// <summary>Asks the player whether he follows a friend's call into a party, as soon as nothing more urgent is shown.</summary>
public sealed class Invitations : Component
{
    PartyInviteInfo? partyInviteInfo;
    bool isWithheld;

    /// <summary>Only one invitation waits at a time.</summary>
    public void Take(PartyInviteInfo invitation)
    {
        if (partyInviteInfo is not null) Log.Warning("Ignoring this invite because player still deciding on the previous invite.");
        else partyInviteInfo = invitation;
    }

    protected override void Created() => ConnectorManager.Instance.OnInvitedToParty += Take;

    protected override void Removed() => ConnectorManager.Instance.OnInvitedToParty -= Take;

    protected override void Update()
    {
        if (partyInviteInfo is not { } invitation) return;
        bool mustWait = IsShown(CoreUI.Layers.Loading) || IsShown(CoreUI.Layers.Dialogue) || IsShown(CoreUI.Layers.Tutorial);
        if (mustWait && !isWithheld) Log.Warning("Withholding player invite because core UI has more than 1 layer in loading, dialogue or tutorial");
        isWithheld = mustWait;
        if (mustWait) return;
        partyInviteInfo = null;
        var texts = LocalizationManager.Instance;
        ShowYesNo(texts.GetString("#PARTY_INVITE_RCV_TITLE"), texts.GetString("#PARTY_INVITE_RCV_DESC", invitation.Message), pressed =>
        {
            if (pressed == Buttons.Yes)
                ShowDownBattlePrepUI.Open(new(ShowDownMode.Multiplayer, ShouldCreateParty: false, invitation.PartyId, MissionId: 0) { JoinPartyHost = invitation.PartyHost });
        });
    }

    static bool IsShown(CoreUI.Layers layer) => CoreUI.Instance?.GetLayerPageCount(layer) > 0;
}
