namespace Vorsk.Engine;

/// <summary>Which keys changed in this frame. A key that went down and up again within one frame did both.</summary>
sealed class KeyTracker
{
    [Flags]
    enum State : byte { Up = 0, Held = 1, WentDown = 2, WentUp = 4, Repeated = 8 }

    readonly State[] now = new State[512];
    readonly List<(Key Key, State Change)> pending = [];

    public bool Held(Key key) => Has(key, State.Held);

    public bool WentDown(Key key) => Has(key, State.WentDown);

    public bool WentUp(Key key) => Has(key, State.WentUp);

    public bool Typed(Key key) => Has(key, State.WentDown | State.Repeated);

    /// <summary>Whether it is held by now, with all that came since the frame began.</summary>
    public bool IsDown(Key key)
    {
        int last = pending.FindLastIndex(change => change.Key == key);
        return last < 0 ? Held(key) : pending[last].Change != State.WentUp;
    }

    public void Press(Key key, bool repeated) => pending.Add((key, repeated ? State.Repeated : State.WentDown));

    public void Release(Key key) => pending.Add((key, State.WentUp));

    public void ReleaseAll()
    {
        // Keys that are only about to go down have to come up as well.
        for (int i = pending.Count - 1; i >= 0; i--) Release(pending[i].Key);
        for (int i = 0; i < now.Length; i++)
            if ((now[i] & State.Held) != 0) Release((Key)i);
    }

    public void NextFrame()
    {
        for (int i = 0; i < now.Length; i++) now[i] &= State.Held;
        foreach (var (key, change) in pending) Apply(ref now[(int)key], change);
        pending.Clear();
    }

    static void Apply(ref State key, State change)
    {
        bool held = (key & State.Held) != 0;
        if (change == State.WentUp && !held) return;
        key |= change;
        key = change == State.WentUp ? key & ~State.Held : key | State.Held;
    }

    bool Has(Key key, State any) => (now[(int)key] & any) != 0;
}
