namespace tamrel;

/// <summary>Brings messages to this machine while the game doesn't run.</summary>
public interface IPushMessages
{
    /// <summary>False if there are none on this machine.</summary>
    bool IsThere { get; }

    /// <summary>Gets all it needs. 0 means that it works from then on.</summary>
    Task<int> CheckAndFixDependencies();

    /// <summary>The name under which it knows this game.</summary>
    string DefaultInstance { get; }

    /// <summary>Tells the address of this machine, on any thread; also when it changes.</summary>
    event Action<string>? TokenReceived;
}

/// <summary>There is none.</summary>
public sealed class NoPushMessages : IPushMessages
{
    public bool IsThere => false;
    public Task<int> CheckAndFixDependencies() => Task.FromResult(0);
    public string DefaultInstance => "";
    public event Action<string>? TokenReceived { add { } remove { } }
}
