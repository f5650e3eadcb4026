namespace Vorsk.Client;

/// <summary>Marks areas on the ground and keeps the marks for the next time.</summary>
public sealed class GroundMarks : Component, IBattleView
{
    readonly Stack<GroundMark> free = [];

    public bool IsPaused { get; private set; }

    public void OnPause(bool paused) => IsPaused = paused;

    public GroundMark Add(in MarkColors colors)
    {
        if (!free.TryPop(out var mark))
        {
            var made = new SceneObject("Mark", Object) { ActiveSelf = false };
            made.Add<GroundShape>();
            mark = made.Add<GroundMark>();
        }
        mark.Begin(this, colors);
        return mark;
    }

    internal void TakeBack(GroundMark mark)
    {
        mark.Object.ActiveSelf = false;
        free.Push(mark);
    }
}
