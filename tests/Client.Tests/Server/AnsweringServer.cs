namespace Vorsk.Client.Tests;

/// <summary>Plays the server in tests of pages: answers each message by its class, at once or when the test says so.</summary>
sealed class AnsweringServer : IServer
{
    readonly Dictionary<Type, Func<MessageBase, object?>> answers = [];
    readonly List<MessageBase> held = [];

    public AnsweringServer() => NetworkManager.Instance.Server = this;

    /// <summary>Everything that was asked, in order.</summary>
    public List<MessageBase> Asked { get; } = [];

    /// <summary>Answers what the test itself doesn't.</summary>
    public IServer? Otherwise { get; set; }

    /// <summary>Keeps messages until they are let go.</summary>
    public bool Holds { get; set; }

    /// <param name="answer">A table; a code for a refusal; null for a server that can't be reached.</param>
    public void On<T>(Func<T, object?> answer) where T : MessageBase => answers[typeof(T)] = message => answer((T)message);

    public void Send(MessageBase message)
    {
        Asked.Add(message);
        if (Holds) held.Add(message);
        else Answer(message);
    }

    /// <param name="newestFirst">Answers overtake each other.</param>
    public void LetGo(bool newestFirst = false)
    {
        while (held.Count > 0)
        {
            int next = newestFirst ? held.Count - 1 : 0;
            var message = held[next];
            held.RemoveAt(next);
            Answer(message);
        }
    }

    void Answer(MessageBase message)
    {
        if (Otherwise is not null && !answers.ContainsKey(message.GetType()))
        {
            Otherwise.Send(message);
            return;
        }
        object? answer = answers.GetValueOrDefault(message.GetType(),
            _ => throw new InvalidOperationException($"Nobody answers {message.GetType().Name}."))(message);
        if (answer is NETWORKCONSTANTS refusal) message.Refuse(refusal);
        else if (answer is null) message.Fail(new("gone", IsHttpError: false, IsNetworkError: true));
        else message.Answer(answer);
    }
}
