namespace endpoint;

/// <summary>
/// Answers without a server, so that the screens can be walked through. Each area adds its answers in a file of its own, which is
/// named in the list below. A message that nobody answers ends without a word.
/// </summary>
public sealed class OfflineServer : IServer
{
    readonly Dictionary<Type, Func<MessageBase, object?>> answers = [];

    public OfflineServer()
    {
        OfflineAccount.Answer(this);
        OfflineHeroes.Answer(this);
        OfflineMissions.Answer(this);
        OfflineShop.Answer(this);
        OfflineTogether.Answer(this);
    }

    /// <param name="answer">Null ends the message without a word.</param>
    public void On<T>(Func<T, object?> answer) where T : MessageBase => answers[typeof(T)] = message => answer((T)message);

    public void Send(MessageBase message)
    {
        if (answers.GetValueOrDefault(message.GetType())?.Invoke(message) is { } answer) message.Answer(answer);
        else message.End();
    }
}
