using System.Collections;

namespace Core;

/// <summary>
/// One of the states that the game goes through, such as the title or a battle. Whatever it has begun ends with it: its questions
/// to the server, its routines, and what it listens to. The object stays for the next time.
/// </summary>
public abstract class State
{
    readonly List<(string Event, EventCallback Callback)> heard = [];
    Questions questions = new();

    public StateManager Manager { get; private set; } = null!;

    /// <summary>Whether the game is in this state.</summary>
    public bool IsCurrent => Manager.CurrentState == this;

    /// <param name="previous">The state before; null for the first one.</param>
    /// <param name="entry">What this state is to begin with, if it wants something: a record of its own.</param>
    public virtual void OnEnter(Type? previous, object? entry) { }

    /// <summary>Once per frame.</summary>
    public virtual void OnUpdate() { }

    public virtual void OnExit(Type next) { }

    /// <summary>Goes on to another state. Nothing may follow this call.</summary>
    public void Next<T>(object? entry = null) where T : State, new() => Manager.GoToState<T>(entry);

    /// <inheritdoc cref="Questions.Ask"/>
    protected void Ask<T>(Message<T> message, Action<T> then, Func<NETWORKCONSTANTS, bool>? refused = null) where T : class =>
        questions.Ask(message, then, refused);

    protected Routine Run(IEnumerator routine) => App.RoutineManager.StartRoutine(this, routine)!;

    protected void Listen(ConstEvents happening, EventCallback then)
    {
        App.EventSystem.Subscribe(happening, then);
        heard.Add((happening.ToString(), then));
    }

    protected void Listen(ConstEvents happening, Action then) => Listen(happening, (_, _, _) => then());

    internal void Enter(StateManager manager, Type? previous, object? entry)
    {
        (Manager, questions) = (manager, new());
        OnEnter(previous, entry);
    }

    internal void Exit(Type next)
    {
        OnExit(next);
        questions.Close();
        App.RoutineManager.StopAllRoutines(this);
        foreach (var (happening, callback) in heard) App.EventSystem.Unsubscribe(happening, callback);
        heard.Clear();
    }
}
