using AppStates;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// Asks the player whether he follows a friend's call into a party, as soon as he is at home and nothing more urgent is shown. It
/// stays while he fights, and keeps a call for him.
/// </summary>
public sealed class Invitations : MonoSingletonLazy<Invitations>
{
    PartyInviteInfo? partyInviteInfo, asked;
    MessageBoxOverlayPage? box;
    bool isWithheld;

    /// <summary>The box may also go without an answer, as when a battle begins.</summary>
    bool IsAsking => box is { IsShown: true };

    /// <summary>Only one invitation waits at a time, and never the one that the player is just asked about.</summary>
    public void Take(PartyInviteInfo invitation)
    {
        if (partyInviteInfo is null && !(IsAsking && invitation == asked)) partyInviteInfo = invitation;
        else Log.Warning("Ignoring this invite because player still deciding on the previous invite.");
    }

    public static void Remove() => DestroyInstance();

    protected override void Init() => ConnectorManager.Instance.OnInvitedToParty += Take;

    protected override void Update()
    {
        if (partyInviteInfo is not { } invitation || IsAsking || !MayAsk()) return;
        partyInviteInfo = null;
        Ask(invitation);
    }

    bool MayAsk()
    {
        // Home can still be seen while a battle is read.
        bool mustWait = IsShown(CoreUI.Layers.Loading) || IsShown(CoreUI.Layers.Dialogue) || IsShown(CoreUI.Layers.Tutorial)
            || MainUI.Instance is null || StateManager.Instance?.IsInState<HomeAppState>() == false;
        if (mustWait && !isWithheld)
            Log.Warning("Withholding player invite because core UI has more than 1 layer in loading, dialogue or tutorial");
        isWithheld = mustWait;
        return !mustWait;
    }

    void Ask(PartyInviteInfo invitation)
    {
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.PARTY_INVITE_RECEIVE);
        asked = invitation;
        box = ShowYesNo(Text("#PARTY_INVITE_RCV_TITLE"), Text("#PARTY_INVITE_RCV_DESC", invitation.Message), pressed =>
        {
            if (pressed != Buttons.Yes) return;
            // He can't follow two.
            partyInviteInfo = null;
            ShowDownBattlePrepUI.Open(ShowDownBattleInfo.Joining(invitation.PartyId, invitation.PartyHost));
        });
    }

    static bool IsShown(CoreUI.Layers layer) => CoreUI.Instance?.GetLayerPageCount(layer) > 0;
}
