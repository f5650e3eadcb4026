namespace Vorsk.Client.Tests;

/// <summary>A social network that must be got ready once.</summary>
/// <param name="proof">What whoever logs in gets; null if he can't.</param>
/// <param name="answer">What it says to any question.</param>
sealed class TestNetwork(string? proof, string answer = "") : ISocialNetwork
{
    public string Name => "Somewhere";
    public bool IsInitialized { get; private set; }

    public void Initialize(Action whenDone)
    {
        Assert.False(IsInitialized);
        IsInitialized = true;
        whenDone();
    }

    public void LogIn(Action<string?> answered) => answered(proof);

    public void Get(string path, Action<string> answered) => answered(answer);
}
