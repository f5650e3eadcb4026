using System.Collections;

namespace Vorsk.Engine;

/// <summary>
/// Behaviour of a <see cref="SceneObject"/>. The scene calls the hooks in this order:
/// <see cref="Created"/>, <see cref="Activated"/>, <see cref="Started"/>, then every frame <see cref="PhysicsStep"/>
/// (as often as due), <see cref="Update"/>, routines, tweens, <see cref="Animate"/>, <see cref="LateUpdate"/>, deferred
/// destruction. Only hooks that a class overrides cost time.
/// </summary>
public abstract class Component
{
    bool created;
    bool started;
    internal HookSlots HookSlots = new();
    internal int RoutineCount;

    public SceneObject Object { get; internal set; } = null!;
    public Scene Scene => Object.Scene;
    public Transform Transform => Object.Transform;
    public string Name => Object.Name;
    public bool Destroyed { get; private set; }

    /// <summary>Whether the hooks run: the component is enabled and its object active in the scene.</summary>
    public bool Running { get; private set; }

    public bool Enabled
    {
        get;
        set
        {
            field = value;
            if (Object is { Awake: true }) FollowActivation();
        }
    } = true;

    /// <summary>Once, when the object is first active in the scene; all fields set by a template hold by then.</summary>
    protected virtual void Created() { }
    /// <summary>Whenever the component begins to run.</summary>
    protected virtual void Activated() { }
    /// <summary>Once, before the first frame in which the component runs.</summary>
    protected virtual void Started() { }
    protected virtual void PhysicsStep() { }
    protected virtual void Update() { }
    /// <summary>After routines and tweens: the time to bring poses up to date.</summary>
    protected virtual void Animate() { }
    protected virtual void LateUpdate() { }
    /// <summary>Whenever the component stops running, also before it is removed.</summary>
    protected virtual void Deactivated() { }
    /// <summary>Once, when the component or its object is destroyed; only if it was <see cref="Created"/>.</summary>
    protected virtual void Removed() { }
    /// <summary>The program went into the background (true) or came back.</summary>
    protected internal virtual void Suspended(bool suspended) { }
    /// <summary>The player came to the window (true) or went to another one, while the program goes on.</summary>
    protected internal virtual void Attended(bool attended) { }
    /// <summary>The program is about to end.</summary>
    protected internal virtual void Quitting() { }

    public T Add<T>(Action<T>? setUp = null) where T : Component, new() => Object.Add(setUp);
    public T? Get<T>() where T : class => Object.Get<T>();
    public T? GetInChildren<T>(bool inactive = false) where T : class => Object.GetInChildren<T>(inactive);
    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();

    /// <summary>
    /// Starts a routine on this component; its first step runs before this call returns. It ends with the component and when
    /// the object is deactivated, but goes on while the component alone is disabled.
    /// </summary>
    public Routine Run(IEnumerator steps) => Scene.Routines.Start(this, steps);

    /// <summary>Starts a routine whose steps run on worker threads; it ends with the component like any other.</summary>
    public WorkerTask RunOnWorker(IEnumerator steps)
    {
        var task = new WorkerTask(steps);
        task.Routine = Run(task.Drive());
        if (!task.Routine.Running) task.Cancel();
        return task;
    }

    /// <summary>Ends all routines of this component.</summary>
    public void StopAll()
    {
        if (RoutineCount > 0) Scene.Routines.StopAll(this);
    }

    /// <summary>Removes the component from its object at the end of the frame.</summary>
    public void Destroy() => Scene.DestroyLater(this);

    /// <summary>Calls that a template bound to events of this component.</summary>
    internal List<(Member Event, AuthoredCall Call)>? AuthoredCalls { get; private set; }

    internal void KeepCall(Member happening, AuthoredCall call) => (AuthoredCalls ??= []).Add((happening, call));

    internal void Create()
    {
        if (created || Destroyed) return;
        created = true;
        Guard(static c => c.Created());
    }

    internal void CallStarted()
    {
        if (started || !Running) return;
        started = true;
        Guard(static c => c.Started());
    }

    /// <summary>Brings <see cref="Running"/> in line with the object's activity and the component's own switch.</summary>
    internal void FollowActivation()
    {
        bool run = created && !Destroyed && Enabled && Object.ActiveInHierarchy;
        if (run == Running) return;
        Running = run;
        if (run)
        {
            Scene.Hooks.Add(this, !started);
            Guard(static c => c.Activated());
        }
        else
        {
            Scene.Hooks.Remove(this);
            Guard(static c => c.Deactivated());
        }
    }

    internal void Remove()
    {
        if (Destroyed) return;
        if (Running)
        {
            Running = false;
            Scene.Hooks.Remove(this);
            Guard(static c => c.Deactivated());
        }
        StopAll();
        Destroyed = true;
        if (created) Guard(static c => c.Removed());
    }

    internal void CallPhysicsStep() => PhysicsStep();
    internal void CallUpdate() => Update();
    internal void CallAnimate() => Animate();
    internal void CallLateUpdate() => LateUpdate();

    /// <summary>A fault in one component must not stop the frame for all others.</summary>
    void Guard(Action<Component> hook)
    {
        try { hook(this); }
        catch (Exception e) { Log.Error($"{GetType().Name} of {Object.Path}: {e.Message}", e); }
    }
}
