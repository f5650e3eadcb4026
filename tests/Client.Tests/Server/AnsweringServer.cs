namespace Vorsk.Client.Tests;

/// <summary>Plays the server in tests of pages: answers each message by its class, at once or when the test says so.</summary>
sealed class AnsweringServer : IServer
{
    readonly Dictionary<Type, Func<MessageBase, object?>> answers = [];
    readonly Queue<MessageBase> held = new();

    public AnsweringServer() => NetworkManager.Instance.Server = this;

    /// <summary>Everything that was asked, in order.</summary>
    public List<MessageBase> Asked { get; } = [];

    /// <summary>Keeps messages until they are let go.</summary>
    public bool Holds { get; set; }

    /// <param name="answer">A table; a code for a refusal; null for a server that can't be reached.</param>
    public void On<T>(Func<T, object?> answer) where T : MessageBase => answers[typeof(T)] = message => answer((T)message);

    public void Send(MessageBase message)
    {
        Asked.Add(message);
        if (Holds) held.Enqueue(message);
        else Answer(message);
    }

    public void LetGo()
    {
        while (held.TryDequeue(out var message)) Answer(message);
    }

    void Answer(MessageBase message)
    {
        object? answer = answers.GetValueOrDefault(message.GetType(), _ => throw new InvalidOperationException($"Nobody answers {message.GetType().Name}."))(message);
        if (answer is NETWORKCONSTANTS refusal) message.Refuse(refusal);
        else if (answer is null) message.Fail(new("gone", IsHttpError: false, IsNetworkError: true));
        else message.Answer(answer);
    }
}
