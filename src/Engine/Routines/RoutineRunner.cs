using System.Collections;

namespace Vorsk.Engine;

/// <summary>Steps the routines of a scene in the order in which they were started.</summary>
internal sealed class RoutineRunner(Clock clock)
{
    readonly List<Routine> routines = [];

    public Routine Start(Component host, IEnumerator steps)
    {
        ArgumentNullException.ThrowIfNull(steps);
        var routine = new Routine(host, steps, clock);
        if (host.Destroyed || !host.Object.ActiveInHierarchy)
        {
            Log.Warning($"{host.GetType().Name} can't run a routine: {host.Object.Path} is not active.");
            routine.Stop();
            return routine;
        }
        routines.Add(routine);
        routine.Step();
        return routine;
    }

    public void StopAll(Component host)
    {
        // Stopping runs finally blocks, and those may start or stop routines.
        for (int i = 0; i < routines.Count && host.RoutineCount > 0; i++)
            if (routines[i].Host == host) routines[i].Stop();
    }

    public void Frame()
    {
        // Routines started meanwhile have made their first step and go on in the next frame.
        int count = routines.Count;
        for (int i = 0; i < count; i++)
            if (routines[i].Running) routines[i].Frame();
        routines.RemoveAll(static r => !r.Running);
    }

    public void PhysicsStep()
    {
        int count = routines.Count;
        for (int i = 0; i < count; i++)
            if (routines[i].Running) routines[i].PhysicsStep();
    }
}
