namespace Vorsk.Engine;

/// <param name="Ease">How the value comes here from the key before.</param>
readonly record struct TrackKey<T>(float Time, T Value, Ease Ease);

/// <summary>The course of one member of one component while a clip plays.</summary>
abstract class Track(string path, Type component, Member member)
{
    protected string Path => path;
    protected Type Component => component;
    protected Member Member => member;

    /// <summary>Time of the last key.</summary>
    public abstract float End { get; }
    public abstract Motion Bind(SceneObject root);

    /// <summary>Reads keys of the form "time value ease; …"; the ease can be left out.</summary>
    public static Track Read(string path, Type component, Member member, string keys, TextValues values)
    {
        var type = typeof(Track<>).MakeGenericType(member.Type);
        return (Track)Activator.CreateInstance(type, path, component, member, keys, values)!;
    }
}

sealed class Track<T> : Track
{
    readonly TrackKey<T>[] keys;

    public Track(string path, Type component, Member member, string keys, TextValues values) : base(path, component, member)
    {
        this.keys = [.. keys.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(k => ReadKey(k, values))];
        if (this.keys.Length == 0) throw new FormatException("A track needs at least one key.");
        for (int i = 1; i < this.keys.Length; i++)
            if (this.keys[i].Time <= this.keys[i - 1].Time)
                throw new FormatException("The keys of a track follow each other in time.");
    }

    public override float End => keys[^1].Time;

    public override Motion Bind(SceneObject root) => new TrackMotion<T>(this, Path, Component, Member, root);

    public T At(float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        return Blend<T>.Mix(from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }

    static TrackKey<T> ReadKey(string text, TextValues values)
    {
        int first = text.IndexOf(' '), last = text.LastIndexOf(' ');
        if (first < 0) throw new FormatException($"A key is 'time value' or 'time value ease', not '{text}'.");
        var ease = Ease.Linear;
        if (last > first && char.IsAsciiLetter(text[last + 1]) && Enum.TryParse(text[(last + 1)..], ignoreCase: true, out ease))
            text = text[..last];
        return new((float)values.Read(typeof(float), text[..first]), (T)values.Read(typeof(T), text[(first + 1)..].Trim()), ease);
    }
}

/// <summary>A track at work on one tree. The target may come, go and come back while the clip plays.</summary>
sealed class TrackMotion<T>(Track<T> track, string path, Type type, Member member, SceneObject root) : Motion
{
    Component? target;
    Func<T>? get;
    Action<T>? set;
    T captured = default!;

    public override void Capture()
    {
        if (FindTarget()) captured = get!();
    }

    public override void Apply(float time, float weight)
    {
        if (!FindTarget()) return;
        var value = track.At(time);
        set!(weight < 1 ? Blend<T>.Mix(captured, value, weight) : value);
    }

    bool FindTarget()
    {
        if (target.Alive()) return true;
        target = (path.Length == 0 ? root : root.Find(path))?.Get(type);
        if (target is null) return false;
        (get, set) = member.Bind<T>(target);
        return true;
    }
}
