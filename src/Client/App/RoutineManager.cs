using System.Collections;

namespace Core;

/// <summary>
/// Runs routines for other objects and remembers whose they are, so that an owner can stop all of its own at once.
/// </summary>
public sealed class RoutineManager : MonoManager<RoutineManager>
{
    readonly Dictionary<object, List<Routine>> instanceRoutineMap = new(ReferenceEqualityComparer.Instance);

    public Routine? StartRoutine(object? owner, IEnumerator? routine) =>
        owner is null || routine is null ? null : Keep(owner, Run(routine));

    public Routine StartRoutine(IEnumerator routine) => Run(routine);

    /// <summary>Starts a routine whose steps run on worker threads unless it asks for the frame's.</summary>
    public Routine? StartRoutineAsync(object? owner, IEnumerator? routine, out WorkerTask? task)
    {
        task = owner is null || routine is null ? null : RunOnWorker(routine);
        return task is null ? null : Keep(owner!, task.Routine);
    }

    public Routine StartRoutineAsync(IEnumerator routine, out WorkerTask task) => (task = RunOnWorker(routine)).Routine;

    public void StopRoutine(object? owner, Routine? routine)
    {
        if (owner is null || routine is null) return;
        routine.Stop();
        if (!instanceRoutineMap.TryGetValue(owner, out var own)) return;
        own.Remove(routine);
        if (own.Count == 0) instanceRoutineMap.Remove(owner);
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines(object? owner)
    {
        if (owner is null || !instanceRoutineMap.Remove(owner, out var own)) return;
        foreach (var routine in own) routine.Stop();
    }

    public void StopAllRoutines() => StopAll();

    public void Reset()
    {
        StopAll();
        instanceRoutineMap.Clear();
    }

    Routine Keep(object owner, Routine routine)
    {
        if (!instanceRoutineMap.TryGetValue(owner, out var own)) instanceRoutineMap[owner] = own = [];
        own.RemoveAll(static known => !known.Running);
        own.Add(routine);
        return routine;
    }
}
