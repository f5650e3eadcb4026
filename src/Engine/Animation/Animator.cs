namespace Vorsk.Engine;

/// <summary>
/// Plays the clips of an object. On every layer the first clip begins by itself. Clips and layers are named by the templates; a
/// missing one is logged and changes nothing.
/// </summary>
public sealed class Animator : Component
{
    readonly AnimatorParameters parameters = new();
    readonly List<AnimatorLayer> layers = [];
    /// <summary>Clips whose condition held at the last look; they come in only when it begins to hold.</summary>
    readonly HashSet<Clip> holding = [];
    int checkedVersion = -1;

    public List<Clip> Clips { get; set; } = [];
    public float Speed { get; set; } = 1;

    /// <summary>Whether it moves on while the game's time stands still.</summary>
    public bool Unscaled { get; set; }

    /// <summary>Plays a clip from a time (0 to 1). Without a time, a clip that is playing already just goes on.</summary>
    /// <param name="layer">-1 means the first layer that has the clip.</param>
    public void Play(string clip, int layer = -1, float? time = null)
    {
        if (Find(clip, layer) is not { } found) Miss(clip);
        else if (time is not null || Layer(found.Layer).Clip != found) Layer(found.Layer).Play(found, time ?? 0);
    }

    /// <summary>Goes over to a clip from the present pose.</summary>
    /// <param name="duration">As a part of the present clip's length.</param>
    /// <param name="time">Where the clip starts, from 0 to 1.</param>
    /// <param name="faded">How much of the change is over already.</param>
    public void CrossFade(string clip, float duration, int layer = -1, float time = 0, float faded = 0)
    {
        if (Find(clip, layer) is not { } found)
        {
            Miss(clip);
            return;
        }
        var place = Layer(found.Layer);
        place.Play(found, time, duration * (place.Clip?.Length ?? 0), faded);
    }

    public bool Has(string clip, int layer = -1) => Find(clip, layer) is not null;

    /// <summary>Seconds that a clip lasts at speed 1; 0 for a missing one.</summary>
    public float Length(string clip) => Find(clip, -1)?.Length ?? 0;

    /// <summary>The clip that a layer plays; null before the first frame.</summary>
    public Clip? Current(int layer = 0) => layer < layers.Count ? layers[layer].Clip : null;

    /// <summary>How much of the current clip was played; above 1 once it is over, or the rounds of a loop.</summary>
    public float Progress(int layer = 0) => layer < layers.Count ? layers[layer].Time : 0;

    public void SetFloat(string name, float value) => parameters.Set(name, value);
    public void SetInt(string name, int value) => parameters.Set(name, value);
    public int GetInt(string name) => (int)parameters.Get(name);
    public void SetTrigger(string name) => parameters.SetTrigger(name);

    /// <summary>Moves on by some seconds at once; 0 shows what was just played.</summary>
    public void Evaluate(float seconds)
    {
        StartLayers();
        FollowConditions();
        for (int i = 0; i < layers.Count; i++)
        {
            var layer = layers[i];
            if (layer.Clip is not { } clip) continue;
            float speed = clip.SpeedParameter is { } name ? parameters.Get(name, 1) : 1;
            layer.Advance(seconds * Speed * speed);
            if (clip.Next is { } next && layer.Clip == clip && layer.Time > 1 && Find(next, clip.Layer) is { } following)
                layer.Play(following, 0, following.Fade);
        }
    }

    protected override void Animate() => Evaluate(Unscaled ? Time.UnscaledDelta : Time.Delta);

    /// <summary>When the object is shown again, it begins anew.</summary>
    protected override void Deactivated()
    {
        foreach (var layer in layers) layer.Stop();
    }

    AnimatorLayer Layer(int index)
    {
        while (layers.Count <= index) layers.Add(new(Object));
        return layers[index];
    }

    void StartLayers()
    {
        foreach (var clip in Clips)
            if (Layer(clip.Layer).Clip is null) Layer(clip.Layer).Play(clip, 0);
    }

    void FollowConditions()
    {
        if (checkedVersion == parameters.Version) return;
        checkedVersion = parameters.Version;
        foreach (var clip in Clips)
        {
            if (clip.When is not { } when) continue;
            bool began = when.Holds(parameters) && !holding.Contains(clip);
            if (began) when.UseTriggers(parameters);
            if (!when.Holds(parameters)) holding.Remove(clip);
            else holding.Add(clip);
            if (began) Layer(clip.Layer).Play(clip, 0, clip.Fade);
        }
    }

    Clip? Find(string name, int layer)
    {
        foreach (var clip in Clips)
            if (clip.Name == name && (layer < 0 || clip.Layer == layer)) return clip;
        return null;
    }

    void Miss(string clip) => Log.Warning($"The animator of {Object.Path} has no clip '{clip}'.");
}
