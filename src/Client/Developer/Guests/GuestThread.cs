namespace Vorsk.Client;

/// <summary>Runs a guest beside the game, with managers of his own, as if he played on another machine.</summary>
static class GuestThread
{
    const float FrameSeconds = 0.05f;

    /// <summary>All free places of a party get a guest.</summary>
    public static void Fill(ClientPartyInfo party)
    {
        for (int number = 0; number + party.GetPartyCount() < ClientPartyInfo.MaxPartySize; number++) Start(new(party, number));
    }

    static void Start(Guest guest)
    {
        var network = NetworkManager.Instance;
        // These only read, and would take long to load again.
        var (texts, records, tables) = (LocalizationManager.Instance, ClientMstDataManager.Instance, UIDatamanager.Instance);
        new Thread(() =>
        {
            SingleInstances.Isolate();
            SingleInstances.Set(texts);
            SingleInstances.Set(records);
            SingleInstances.Set(tables);
            var own = NetworkManager.Instance;
            (own.AppVersion, own.Platform, own.VortlEnvironment) =
                (network.AppVersion, network.Platform, network.VortlEnvironment);
            own.Connect(network.Link!);
            Live(guest);
        })
        { IsBackground = true, Name = nameof(Guest) }.Start();
    }

    static void Live(Guest guest)
    {
        using var scene = new Scene();
        var visit = new SceneObject(nameof(Guest)).Add<RoutineManager>().StartRoutine(guest.Visit());
        while (visit.Running)
        {
            scene.Frame(FrameSeconds);
            Thread.Sleep(TimeSpan.FromSeconds(FrameSeconds));
        }
    }
}
