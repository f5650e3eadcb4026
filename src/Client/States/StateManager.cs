using AppStates;

namespace Core;

/// <summary>Holds the state that the game is in, and leads from one to the next.</summary>
public sealed class StateManager : MonoManager<StateManager>
{
    /// <summary>The states in which the game can begin, by the names that the settings have for them.</summary>
    static readonly Dictionary<string, Action<StateManager>> Beginnings = new()
    {
        ["AppStates.StartAppState"] = static manager => manager.GoToState<StartAppState>(),
        ["AppStates.DebugAppState"] = static manager => manager.GoToState<DebugAppState>(),
        ["AppStates.NameInputAppState"] = static manager => manager.GoToState<NameInputAppState>(),
    };

    readonly Dictionary<Type, State> appStates = [];

    public State? CurrentState { get; private set; }

    /// <summary>Leaves the present state and enters another, or the same once more, before this call returns.</summary>
    /// <param name="entry">What the state is to begin with.</param>
    public void GoToState<T>(object? entry = null) where T : State, new()
    {
        var previous = CurrentState;
        previous?.Exit(typeof(T));
        CurrentState = GetState<T>();
        CurrentState.Enter(this, previous?.GetType(), entry);
    }

    /// <summary>The one object of this state; it is made on first use.</summary>
    public T GetState<T>() where T : State, new()
    {
        if (!appStates.TryGetValue(typeof(T), out var state)) appStates[typeof(T)] = state = new T();
        return (T)state;
    }

    public bool IsInState<T>() where T : State => CurrentState is T;

    protected override void Started() => Beginnings.GetValueOrDefault(App.Config.StateManagerConfig.StartingState)?.Invoke(this);

    protected override void Update() => CurrentState?.OnUpdate();
}
