using Tamrel.Network;

namespace endpoint;

/// <summary>A request without a table of its own.</summary>
/// <typeparam name="TAnswer">The table that the server answers with; bytes where nobody reads them.</typeparam>
public abstract class Message<TAnswer>(string path, int retryCount = 2) : MessageBase(path, retryCount) where TAnswer : class
{
    public event Action<TAnswer>? OnResponse;

    public override byte[] Pack() => [];

    public override bool Read(byte[] payload)
    {
        object? table = typeof(TAnswer) == typeof(byte[]) ? payload : PlainTable.Read<TAnswer>(payload, NetworkManager.Log);
        if (table is null) return false;
        Renew();
        Answer(table);
        return true;
    }

    public sealed override void Answer(object table)
    {
        if (!IsUnderWay) return;
        try { OnResponse?.Invoke((TAnswer)table); }
        finally { End(); }
    }
}

/// <summary>A request with a table, which is read anew each time it is sent.</summary>
public abstract class Message<TRequest, TAnswer>(string path, TRequest request, int retryCount = 2)
    : Message<TAnswer>(path, retryCount)
    where TRequest : class where TAnswer : class
{
    public TRequest Request { get; } = request;

    public sealed override byte[] Pack() => PlainTable.Write(Request);
}
