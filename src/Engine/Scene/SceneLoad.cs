namespace Vorsk.Engine;

/// <summary>The loading of a scene file; routines can wait for it.</summary>
public sealed class SceneLoad : IWaitable
{
    readonly Task reading;

    internal SceneLoad(Template template, Task reading) => (Template, this.reading) = (template, reading);

    public string Name => Template.Name;

    /// <summary>The scene is there, has faults (they are in the log), or another one was loaded instead.</summary>
    public bool Done { get; private set; }

    internal Template Template { get; }
    internal bool IsRead => reading.IsCompleted;

    internal bool HasFaults
    {
        get
        {
            if (reading.Exception is not { } fault) return false;
            Log.Error($"The scene '{Name}' can't be loaded: {fault.GetBaseException().Message}", fault);
            return true;
        }
    }

    internal void GiveUp() => Done = true;
}
