namespace Core;

/// <summary>A network in which the player has an account of his own, with which he can log in here too.</summary>
public interface ISocialNetwork
{
    /// <summary>The name by which reports call it; empty if there is none on this machine.</summary>
    string Name { get; }

    bool IsInitialized { get; }

    /// <summary>Gets it ready; needed once before anybody logs in.</summary>
    void Initialize(Action whenDone);

    /// <summary>Lets the player log in there.</summary>
    /// <param name="answered">Gets the token that proves it to our server; null if he did not log in.</param>
    void LogIn(Action<string?> answered);

    /// <summary>Asks it for something of the player who is logged in there, such as "/me/friends".</summary>
    /// <param name="answered">Gets the answer as JSON; empty if there is none.</param>
    void Get(string path, Action<string> answered);
}

/// <summary>There is none.</summary>
public sealed class NoSocialNetwork : ISocialNetwork
{
    public string Name => "";
    public bool IsInitialized => true;
    public void Initialize(Action whenDone) => whenDone();
    public void LogIn(Action<string?> answered) => answered(null);
    public void Get(string path, Action<string> answered) => answered("");
}
