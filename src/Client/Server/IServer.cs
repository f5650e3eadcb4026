namespace endpoint;

/// <summary>Takes messages to whoever answers them: the game's server, the game without one, or a test.</summary>
public interface IServer
{
    /// <summary>
    /// Carries a message that is under way. Sooner or later, on the frame's thread, it is answered, refused or failed, or it ends
    /// without a word.
    /// </summary>
    void Send(MessageBase message);
}
