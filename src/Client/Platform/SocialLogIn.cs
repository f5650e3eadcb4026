namespace Core;

/// <summary>
/// Lets the player log in to his social network. Its window may stand for longer than who has opened it, and answer twice or never,
/// so only the first answer to the latest try is heard.
/// </summary>
public sealed class SocialLogIn
{
    int tries;

    /// <param name="answered">Gets the token that proves it to our server; null if he did not log in.</param>
    public void Begin(Action<string?> answered)
    {
        var network = App.SocialNetwork;
        int own = ++tries;
        if (network.IsInitialized) LogIn();
        else network.Initialize(LogIn);

        void LogIn()
        {
            if (own == tries) network.LogIn(Hear);
        }

        void Hear(string? token)
        {
            if (own != tries) return;
            End();
            answered(token);
        }
    }

    /// <summary>Nobody waits for an answer any more.</summary>
    public void End() => tries++;
}
