namespace Vorsk.Engine;

/// <summary>Steps the tweens of a scene in the order in which they were made.</summary>
sealed class TweenRunner(Clock clock)
{
    readonly List<Tween> tweens = [];

    public Tween Add(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }

    public bool Any(object target)
    {
        foreach (var tween in tweens)
            if (tween.Is(target)) return true;
        return false;
    }

    public void StopAll(object target)
    {
        foreach (var tween in tweens)
            if (tween.Is(target)) tween.Stop();
    }

    public void Frame()
    {
        int count = tweens.Count;
        for (int i = 0; i < count; i++)
        {
            try { tweens[i].Frame(clock); }
            catch (Exception e)
            {
                tweens[i].Stop();
                Log.Error($"A tween failed: {e.Message}", e);
            }
        }
        tweens.RemoveAll(static t => !t.Running);
    }
}
