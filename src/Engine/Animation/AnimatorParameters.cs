namespace Vorsk.Engine;

/// <summary>The values by name that steer an animator.</summary>
sealed class AnimatorParameters
{
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> triggers = [];

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    public float Get(string name, float otherwise = 0) => values.GetValueOrDefault(name, otherwise);

    public void Set(string name, float value)
    {
        if (values.TryGetValue(name, out float present) && present == value) return;
        values[name] = value;
        Version++;
    }

    public void SetTrigger(string name)
    {
        triggers.Add(name);
        Set(name, 1);
    }

    /// <summary>A trigger holds until it moved the animator once.</summary>
    public void UseTrigger(string name)
    {
        if (triggers.Remove(name)) Set(name, 0);
    }
}
