namespace Core;

/// <summary>Follows whether the game can reach a network.</summary>
public sealed class Connectivity : MonoManager<Connectivity>
{
    Reachability status;

    public static bool IsInternetAvailable => Instance is { status: not Reachability.None };
    public static bool IsWifiOrLAN => Instance is { status: Reachability.Local };

    /// <summary>Tells the present state.</summary>
    public Func<Reachability> Source { get; set; } = static () => Network.Reachability;

    protected override void Started() => Report();

    protected override void Update()
    {
        var present = Source();
        if (present == status) return;
        status = present;
        Report();
    }

    void Report() => Log.Info($"Internet : {status}");
}
