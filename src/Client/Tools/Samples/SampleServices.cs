using tamrel;

namespace Vorsk.Client;

/// <summary>Plays a support chat and notes what it is asked for.</summary>
public sealed class SampleSupportChat : ISupportChat
{
    public List<string> Heard { get; } = [];

    public bool IsThere => true;
    public void Install() => Heard.Add("install");
    public void RegisterDelegates() => Heard.Add("delegates");
    public void RegisterDeviceToken(string token) => Heard.Add($"token {token}");
    public void LogIn(string identifier, string displayName) => Heard.Add($"log in {identifier} {displayName}");
    public void SetLanguage(string languageCode) => Heard.Add($"language {languageCode}");
    public void ShowQuestions(IReadOnlyDictionary<string, string> about) =>
        Heard.Add($"questions {string.Join(", ", about.Select(fact => $"{fact.Key}={fact.Value}"))}");
}

/// <summary>Plays a social network.</summary>
/// <param name="token">What it gives for a log-in; null if it lets nobody in.</param>
/// <param name="answer">What it says to any question.</param>
public sealed class SampleSocialNetwork(string? token, string answer = "") : ISocialNetwork
{
    public string Name => "Sample";
    public bool IsInitialized { get; private set; }

    public void Initialize(Action whenDone)
    {
        IsInitialized = true;
        whenDone();
    }

    public void LogIn(Action<string?> answered) => answered(token);

    public void Get(string path, Action<string> answered) => answered(answer);
}
