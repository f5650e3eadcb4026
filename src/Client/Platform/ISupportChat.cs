namespace tamrel;

/// <summary>Where players write to those who help them.</summary>
public interface ISupportChat
{
    /// <summary>False if there is none on this machine. Pages offer it only if there is one.</summary>
    bool IsThere { get; }

    /// <summary>Gets it ready, with its own settings.</summary>
    void Install();

    /// <summary>Has it tell the game of what happens in it.</summary>
    void RegisterDelegates();

    /// <summary>Lets answers come as push messages.</summary>
    void RegisterDeviceToken(string token);

    /// <param name="identifier">Tells the player from all others.</param>
    void LogIn(string identifier, string displayName);

    /// <param name="languageCode">As in "en_US".</param>
    void SetLanguage(string languageCode);

    /// <summary>Shows answers to what many ask. Whoever still has a question writes it there.</summary>
    /// <param name="about">What those who answer want to know about the game and the player.</param>
    void ShowQuestions(IReadOnlyDictionary<string, string> about);
}

/// <summary>There is none.</summary>
public sealed class NoSupportChat : ISupportChat
{
    public bool IsThere => false;
    public void Install() { }
    public void RegisterDelegates() { }
    public void RegisterDeviceToken(string token) { }
    public void LogIn(string identifier, string displayName) { }
    public void SetLanguage(string languageCode) { }
    public void ShowQuestions(IReadOnlyDictionary<string, string> about) { }
}
