namespace endpoint;

/// <summary>
/// What a page or an application state asks the server. Once it is closed, nobody hears of answers that are still on their way,
/// and nobody waits for them.
/// </summary>
public sealed class Questions
{
    readonly HashSet<MessageBase> covered = [];

    public bool IsClosed { get; private set; }

    static WaitCover Cover => SingleInstances.Get<WaitCover>();

    /// <summary>
    /// Nothing can be touched until the answer is there. When none comes, the player may have the message sent again; a refusal
    /// is told in a box.
    /// </summary>
    /// <param name="refused">Gets refusals first, and returns whether it has dealt with them itself.</param>
    public void Ask<T>(Message<T> message, Action<T> then, Func<NETWORKCONSTANTS, bool>? refused = null) where T : class
    {
        message.OnSent += () => Wait(message);
        message.OnEnded += () => GoOn(message);
        AskQuietly(message, then, refused);
    }

    /// <summary>The same, but the player goes on meanwhile.</summary>
    public void AskQuietly<T>(Message<T> message, Action<T> then, Func<NETWORKCONSTANTS, bool>? refused = null) where T : class
    {
        message.OnResponse += answer => { if (!IsClosed) then(answer); };
        if (message.OnError is { } tell)
            message.OnError = (_, code) => { if (!IsClosed && refused?.Invoke(code) != true) tell(message, code); };
        if (message.OnWWWError is { } offerRetry)
            message.OnWWWError = (_, info) => { if (!IsClosed) offerRetry(message, info); };
        message.Send();
    }

    public void Close()
    {
        IsClosed = true;
        while (covered.Count > 0) GoOn(covered.First());
    }

    void Wait(MessageBase message)
    {
        if (!IsClosed && covered.Add(message)) Cover.Begin(message);
    }

    void GoOn(MessageBase message)
    {
        if (covered.Remove(message)) Cover.End(message);
    }
}
