namespace Vorsk.Client;

/// <summary>A free place of the party, which asks for a friend.</summary>
public sealed class InvitePlace : InterfaceComponent
{
    public void OnClick() => GetInParents<ShowDownBattlePrepUI>()?.OnInviteFriendClick();
}
