namespace Vorsk.Client;

/// <summary>Kinds of battle clients; the number is the place in the list of <see cref="ClientManagerSwitcher"/>.</summary>
public enum CLIENT_MANAGER
{
    DEBUG,
    NORMAL,
    LOCAL,
    TUTORIAL,
}

/// <summary>
/// Picks the client that runs the battle of this scene: the relay's for several players, the one that computes everything itself
/// for a player alone.
/// </summary>
public sealed class ClientManagerSwitcher : Component
{
    /// <summary>One for each value of <see cref="CLIENT_MANAGER"/>, all on inactive objects.</summary>
    public List<ClientManager> ClientManagers { get; set; } = [];

    public CLIENT_MANAGER Selected { get; set; } = CLIENT_MANAGER.NORMAL;

    public ClientManager SelectedManager => ClientManagers[(int)Selected];

    protected override void Created()
    {
        if (SingleInstances.Find<WantedClient>() is { } wanted)
        {
            Selected = wanted.Manager;
            SingleInstances.Remove<WantedClient>();
        }
        else if (ClientMstDataManager.Instance.IsLoaded)
            Selected = BattleRoomInfoDataManager.Instance.Data.IsMultiplayer ? CLIENT_MANAGER.NORMAL : CLIENT_MANAGER.TUTORIAL;
        SelectedManager.Object.ActiveSelf = true;
    }

    protected override void Started() => SelectedManager.RunPart(SelectedManager.InitFlow());
}
