namespace Vorsk.Client;

/// <summary>Plays the battle's sounds by name. Some were recorded several times; one of the takes is heard.</summary>
sealed class ActorSounds
{
    const string Folder = "battle/";

    /// <summary>
    /// No blow or hit is heard after a handful of sounds has begun within so many steps. A warning always is.
    /// </summary>
    const int Handful = 5, Moment = 3;

    readonly Dictionary<string, List<SoundClip>> takes = [];
    readonly HashSet<string> played = [];

    /// <summary>How many have begun in each of the last steps.</summary>
    readonly int[] begun = new int[Moment];
    int step, steps;
    bool givesWay;

    /// <summary>The step in which something was heard that is heard rarely.</summary>
    readonly Dictionary<string, int> rare = [];

    /// <summary>Of many equal things that happen in one step only one is heard.</summary>
    public void BeginStep()
    {
        played.Clear();
        step = ++steps % Moment;
        begun[step] = 0;
        givesWay = false;
    }

    /// <summary>The rest of the step is about blows and hits.</summary>
    public void BeginHits() => givesWay = true;

    public void Play(string name)
    {
        if (name.Length == 0 || (givesWay && begun.Sum() >= Handful) || !played.Add(name)) return;
        begun[step]++;
        if (!takes.TryGetValue(name, out var clips)) takes.Add(name, clips = Find(name));
        if (clips.Count > 0) AudioManager.Instance.PlayEffect(clips[Random.Shared.Next(clips.Count)]);
    }

    /// <summary>Of what happens all the time, one in a second is enough.</summary>
    public void PlayRarely(string name)
    {
        const int second = 20;
        if (rare.TryGetValue(name, out int last) && steps - last < second) return;
        rare[name] = steps;
        Play(name);
    }

    static List<SoundClip> Find(string name)
    {
        var found = new List<SoundClip>();
        if (SoundClip.Find(Folder + name) is { } only) found.Add(only);
        for (int take = 1; SoundClip.Find($"{Folder}{name}-{take}") is { } clip; take++) found.Add(clip);
        if (found.Count == 0) Log.Warning($"There is no sound '{Folder}{name}'.");
        return found;
    }
}
