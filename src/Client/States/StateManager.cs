namespace Core;

/// <summary>Holds the state that the game is in, and leads from one to the next.</summary>
public sealed class StateManager : MonoManager<StateManager>
{
    readonly Dictionary<Type, State> appStates = [];

    public State? CurrentState { get; private set; }

    /// <summary>Leaves the present state and enters another, or the same once more, before this call returns.</summary>
    /// <param name="entry">What the state is to begin with.</param>
    public void GoToState<T>(object? entry = null) where T : State, new() => GoToState(typeof(T), entry);

    void GoToState(Type next, object? entry)
    {
        var previous = CurrentState;
        previous?.Exit(next);
        CurrentState = GetState(next);
        CurrentState.Enter(this, previous?.GetType(), entry);
    }

    /// <summary>The one object of this state; it is made on first use.</summary>
    public T GetState<T>() where T : State, new() => (T)GetState(typeof(T));

    State GetState(Type type)
    {
        if (!appStates.TryGetValue(type, out var state)) appStates[type] = state = (State)Activator.CreateInstance(type)!;
        return state;
    }

    public bool IsInState<T>() where T : State => CurrentState is T;

    protected override void Started()
    {
        string first = App.Config.StateManagerConfig.StartingState;
        if (first.Length == 0) return;
        if (typeof(State).Assembly.GetType(first) is { IsAbstract: false } type && type.IsSubclassOf(typeof(State)))
        {
            GoToState(type, entry: null);
            return;
        }
        Log.Error($"The game can't begin: its settings name \"{first}\" as startingState, and there is no such state. "
            + $"Write the whole name of its class, such as \"{typeof(AppStates.StartAppState)}\".");
        // Nothing would ever be seen in it.
        App.Window?.Close();
    }

    protected override void Update() => CurrentState?.OnUpdate();
}
