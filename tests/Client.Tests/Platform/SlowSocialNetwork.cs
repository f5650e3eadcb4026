namespace Vorsk.Client.Tests;

/// <summary>Plays a social network whose windows stand until the test answers them.</summary>
sealed class SlowSocialNetwork : ISocialNetwork
{
    Action? whenReady;

    public string Name => "Slow";
    public bool IsInitialized { get; private set; }

    /// <summary>The answers to all windows, in the order in which they were opened.</summary>
    public List<Action<string?>> Windows { get; } = [];

    public void Initialize(Action whenDone) => whenReady = whenDone;

    public void GetReady()
    {
        IsInitialized = true;
        whenReady?.Invoke();
    }

    public void LogIn(Action<string?> answered) => Windows.Add(answered);

    public void Get(string path, Action<string> answered) => answered("");
}
