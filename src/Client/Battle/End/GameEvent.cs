namespace Vorsk.Client;

/// <summary>A moment of the game to which others react without being known to who causes it.</summary>
public sealed class GameEvent : Asset
{
    readonly List<GameEventListener> eventListeners = [];

    /// <summary>The latest listener comes first. Those that leave meanwhile are passed over.</summary>
    public void Raise()
    {
        foreach (var listener in eventListeners.AsEnumerable().Reverse().ToArray())
            if (eventListeners.Contains(listener)) listener.OnEventRaised();
    }

    public void RegisterListener(GameEventListener listener)
    {
        if (!eventListeners.Contains(listener)) eventListeners.Add(listener);
    }

    public void UnregisterListener(GameEventListener listener) => eventListeners.Remove(listener);
}

/// <summary>Has calls made when an event is raised.</summary>
public sealed class GameEventListener : Component
{
    public GameEvent? Event { get; set; }
    public event Action? Response;

    public void OnEventRaised() => Response?.Invoke();

    protected override void Activated() => Event?.RegisterListener(this);
    protected override void Deactivated() => Event?.UnregisterListener(this);
}
