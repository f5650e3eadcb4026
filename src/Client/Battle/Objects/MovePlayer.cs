namespace Vorsk.Client;

/// <summary>Poses a figure so that its move is as far as what the battle says that it does.</summary>
sealed class MovePlayer(Animator animator)
{
    const float FadeSeconds = 0.09f;

    /// <summary>The part of the way to a blow after which the figure has drawn back.</summary>
    const float DrawnBack = 0.7f;

    /// <summary>What a figure does without its weapon has this behind its name, where it is different at all.</summary>
    const string Disarmed = "-nohammer";

    public Move? Current { get; private set; }

    /// <summary>The named move, or one that every figure has.</summary>
    public Move? Find(string name, bool isDisarmed = false)
    {
        var move = (isDisarmed ? Named(name + Disarmed) : null) ?? Named(name);
        if (move == null) Log.Error($"{animator.Object.Name} does not have animation {name}");
        return move ?? Named("idle");
    }

    /// <summary>Lets a move run by itself.</summary>
    public void Run(Move? move, float speed = 1)
    {
        if (move == null) return;
        // A crowd that does the same doesn't do it in step.
        if (move != Current) Fade(move, move.Loop ? Random.Shared.NextSingle() : 0);
        animator.Speed = speed;
    }

    /// <summary>Shows a move at one time.</summary>
    /// <param name="time">Seconds into the move.</param>
    /// <param name="frame">Seconds since the last frame.</param>
    public void Show(Move? move, float time, float frame)
    {
        if (move == null) return;
        if (move != Current) Fade(move, time / move.Length);
        animator.Speed = frame > 0 ? (time - animator.Progress() * move.Length) / frame : 0;
    }

    public void Stop() => animator.Speed = 0;

    public void Forget() => Current = null;

    public static float BlowTime(Move move) => move.Blow ?? move.Length / 2;

    /// <summary>
    /// The time of a move whose blow lands when a state ends: it draws back, waits there for as long as there is time, and
    /// strikes.
    /// </summary>
    /// <param name="seconds">The length of the state.</param>
    /// <param name="progress">How much of it is over.</param>
    public static float TimeOfBlow(Move move, float seconds, float progress)
    {
        float blow = BlowTime(move), back = blow * DrawnBack;
        float strike = Math.Min(blow - back, seconds * (1 - DrawnBack)),
            draw = Math.Min(back, seconds - strike), at = progress * seconds;
        if (at < draw) return back * at / draw;
        float left = seconds - at;
        return left > strike ? back : blow - (blow - back) * (strike > 0 ? left / strike : 0);
    }

    void Fade(Move move, float time)
    {
        float length = animator.Current()?.Length ?? 0;
        if (length > 0) animator.CrossFade(move.Name, FadeSeconds / length, time: time);
        else animator.Play(move.Name, time: time);
        Current = move;
    }

    Move? Named(string name)
    {
        foreach (var clip in animator.Clips)
            if (clip is Move move && move.Name == name) return move;
        return null;
    }
}
