namespace Core;

/// <summary>Something that is called when an event of the name it subscribed to happens.</summary>
/// <param name="caller">Who says that it happened.</param>
/// <param name="param">What more there is to know, as the event's name implies; never null.</param>
public delegate void EventCallback(string eventName, object? caller, IReadOnlyList<object?> param);

/// <summary>
/// The subscribers of each event, called in the order in which they subscribed. One that unsubscribes is not called from that
/// moment on, but keeps its place until <see cref="FlushRemovals"/> in case it comes back.
/// </summary>
public sealed class EventDispatcher
{
    readonly Dictionary<string, List<EventCallback>> subscribers = [];
    readonly Dictionary<string, List<EventCallback>> subscribersToRemove = [];

    public void Subscribe(string eventName, EventCallback callback)
    {
        Take(subscribersToRemove, eventName, callback);
        Put(subscribers, eventName, callback);
    }

    public void Unsubscribe(string eventName, EventCallback callback)
    {
        if (Holds(subscribers, eventName, callback)) AddEventCallbackForRemoval(eventName, callback);
    }

    /// <summary>Calls all subscribers, also those that subscribe meanwhile, before it returns.</summary>
    public void Broadcast(string eventName, object? caller, params object?[] param)
    {
        if (!subscribers.TryGetValue(eventName, out var callbacks)) return;
        for (int i = 0; i < callbacks.Count; i++)
            if (!IsContainedInEventCallbackRemovalList(eventName, callbacks[i])) callbacks[i](eventName, caller, param);
    }

    public bool IsContainedInEventCallbackRemovalList(string eventName, EventCallback callback) =>
        Holds(subscribersToRemove, eventName, callback);

    public void AddEventCallbackForRemoval(string eventName, EventCallback callback) =>
        Put(subscribersToRemove, eventName, callback);

    /// <summary>Once per frame, while nothing is broadcast.</summary>
    public void FlushRemovals()
    {
        if (subscribersToRemove.Count == 0) return;
        foreach (var (eventName, callbacks) in subscribersToRemove)
            foreach (var callback in callbacks) Take(subscribers, eventName, callback);
        subscribersToRemove.Clear();
    }

    static bool Holds(Dictionary<string, List<EventCallback>> table, string eventName, EventCallback callback) =>
        table.TryGetValue(eventName, out var callbacks) && callbacks.Contains(callback);

    static void Put(Dictionary<string, List<EventCallback>> table, string eventName, EventCallback callback)
    {
        if (!table.TryGetValue(eventName, out var callbacks)) table[eventName] = callbacks = [];
        if (!callbacks.Contains(callback)) callbacks.Add(callback);
    }

    static void Take(Dictionary<string, List<EventCallback>> table, string eventName, EventCallback callback)
    {
        if (!table.TryGetValue(eventName, out var callbacks)) return;
        callbacks.Remove(callback);
        if (callbacks.Count == 0) table.Remove(eventName);
    }
}
