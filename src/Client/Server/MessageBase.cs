using System.Collections;

namespace endpoint;

public delegate void ErrorHandler(MessageBase message, NETWORKCONSTANTS errorCode);

public delegate void WWWErrorHandler(MessageBase message, WWWErrorInfo errorInfo);

/// <summary>Something asked of the server. Whoever asks keeps the message, and may send it again once it has ended.</summary>
/// <param name="path">Names the request to the server.</param>
/// <param name="retryCount">How often it is tried before it counts as failed.</param>
public abstract class MessageBase(string path, int retryCount)
{
    bool hasFailed;

    public string Path { get; } = path;

    public int RetryCount { get; } = Math.Max(0, retryCount);

    /// <summary>Names what is asked. Repeats keep it, so that the server does nothing twice.</summary>
    public string Id { get; private set; } = NewId();

    /// <summary>How often it got no answer.</summary>
    internal int Failures { get; set; }

    /// <summary>Asks for something that only developers may do.</summary>
    public bool Debug { get; init; }

    /// <summary>Whether it was sent and hasn't ended.</summary>
    public bool IsUnderWay { get; private set; }

    /// <summary>It is under way, or no answer came. A player who is asked then has it sent again, or begins anew.</summary>
    public bool IsOpen => IsUnderWay || hasFailed;

    /// <summary>The server refused.</summary>
    public ErrorHandler? OnError { get; set; } = NetworkManager.Instance.OnError;

    /// <summary>No answer came, however often it was tried.</summary>
    public WWWErrorHandler? OnWWWError { get; set; } = NetworkManager.Instance.OnWWWError;

    /// <summary>It was sent, also when that happens once more after a failure.</summary>
    public event Action? OnSent;

    /// <summary>It has ended, in whatever way.</summary>
    public event Action? OnEnded;

    /// <summary>Does nothing while it is under way.</summary>
    public void Send()
    {
        if (IsUnderWay) return;
        (IsUnderWay, hasFailed) = (true, false);
        OnSent?.Invoke();
        NetworkManager.Instance.Server.Send(this);
    }

    /// <summary>Sends it and ends when it has ended: a step for routines.</summary>
    public IEnumerator Main()
    {
        Send();
        while (IsUnderWay) yield return null;
    }

    /// <summary>Nobody hears of what the server says any more.</summary>
    public void Cancel()
    {
        (OnError, OnWWWError, hasFailed) = (null, null, false);
        End();
    }

    /// <summary>The table of the request, as bytes; empty for a request without one.</summary>
    public abstract byte[] Pack();

    /// <summary>Hands over an answer that came as bytes.</summary>
    /// <returns>False if they don't hold what this message is answered with.</returns>
    public abstract bool Read(byte[] payload);

    /// <summary>Hands over an answer.</summary>
    public abstract void Answer(object table);

    public void Refuse(NETWORKCONSTANTS errorCode)
    {
        if (!End()) return;
        // The server says this only once: the player hears of it whoever asked, and though nobody waits any more.
        bool isNewContent = errorCode == NETWORKCONSTANTS.DATA_VERSION_MISSMATCH;
        (isNewContent ? NetworkManager.Instance.OnError : OnError)?.Invoke(this, errorCode);
    }

    public void Fail(WWWErrorInfo errorInfo)
    {
        if (!End()) return;
        hasFailed = true;
        OnWWWError?.Invoke(this, errorInfo);
    }

    /// <summary>It was answered: sent once more, it asks for something new.</summary>
    internal void Renew() => Id = NewId();

    /// <returns>Whether it was still under way.</returns>
    public bool End()
    {
        if (!IsUnderWay) return false;
        IsUnderWay = false;
        OnEnded?.Invoke();
        return true;
    }

    static string NewId() => Guid.NewGuid().ToString("N");
}
