using System.Globalization;

namespace Vorsk.Client;

/// <summary>Something that the server sends again and again. Only news replaces what is there.</summary>
public abstract class Data
{
    public event VoidFunc? OnDataUpdateEvent;

    /// <summary>The server's time of what is there.</summary>
    public long TimeStamp { get; private set; }

    /// <returns>False for data older than what is there, which must change nothing.</returns>
    public virtual bool Deserialize(IReadOnlyDictionary<string, object?> data)
    {
        if (!data.TryGetValue("time_stamp", out object? stamp)) return true;
        long time = Convert.ToInt64(stamp, CultureInfo.InvariantCulture);
        if (time < TimeStamp) return false;
        TimeStamp = time;
        return true;
    }

    public void CallUpdateEvents() => OnDataUpdateEvent?.Invoke();
}
