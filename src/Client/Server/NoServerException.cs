namespace endpoint;

/// <summary>The game has no server to play on.</summary>
/// <param name="textKey">The text under this key tells the player why.</param>
public sealed class NoServerException(string textKey, Exception cause) : Exception(cause.Message, cause)
{
    public string TextKey => textKey;
}
