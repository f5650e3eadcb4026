namespace Core;

/// <summary>
/// Named events, the way in which parts of the game that don't know each other hear of what happened. Whoever subscribes also
/// unsubscribes, with the same method of the same object.
/// </summary>
public sealed class EventSystem : MonoManager<EventSystem>
{
    EventDispatcher eventDispatcher = new();

    public void Subscribe(string eventName, EventCallback callback) => eventDispatcher.Subscribe(eventName, callback);
    public void Subscribe(ConstEvents happening, EventCallback callback) => Subscribe(happening.ToString(), callback);

    public void Unsubscribe(string eventName, EventCallback callback) => eventDispatcher.Unsubscribe(eventName, callback);
    public void Unsubscribe(ConstEvents happening, EventCallback callback) => Unsubscribe(happening.ToString(), callback);

    public void Broadcast(string eventName, object? caller, params object?[] param) =>
        eventDispatcher.Broadcast(eventName, caller, param);

    public void Broadcast(ConstEvents happening, object? caller, params object?[] param) =>
        Broadcast(happening.ToString(), caller, param);

    /// <summary>Forgets all subscribers.</summary>
    public void Reset() => eventDispatcher = new();

    protected override void Update() => eventDispatcher.FlushRemovals();
}
