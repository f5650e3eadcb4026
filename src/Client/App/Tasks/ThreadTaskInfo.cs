using System.Collections;

namespace Vorsk.Client;

/// <summary>A piece of work for another thread, with a last step back in the frame.</summary>
public abstract class ThreadTaskInfo
{
    /// <summary>The work under way; none before it has started and after it was collected.</summary>
    public WorkerTask? Task { get; private set; }

    public bool IsDone => Task is { State: WorkerState.Done };

    /// <summary>A new routine that does the work on another thread and leaves its results in fields of the task.</summary>
    protected abstract IEnumerator TaskMain { get; }

    public void Start() => Task = ThreadTaskHost.Instance.RunOnWorker(TaskMain);

    public virtual void Cancel() => Task?.Cancel();

    /// <summary>Hands the results over, in the frame; only after work that was finished.</summary>
    public virtual void OnDone() { }

    public void Clear() => Task = null;
}

/// <summary>Keeps the tasks going whatever scene is shown.</summary>
sealed class ThreadTaskHost : MonoSingletonLazy<ThreadTaskHost>;
