namespace Vorsk.Client;

/// <summary>Marks areas on the ground and keeps the marks for the next time.</summary>
public sealed class GroundMarks : Component, IBattleView
{
    Pooler Pool => field ??= Object.Add<Pooler>(static pool => pool.Init(0, Make));

    public bool IsPaused { get; private set; }

    public void OnPause(bool paused) => IsPaused = paused;

    public GroundMark Add(in MarkColors colors)
    {
        var mark = Pool.GetPoolObject().Get<GroundMark>()!;
        mark.Begin(this, colors);
        return mark;
    }

    static SceneObject Make(SceneObject below)
    {
        var made = new SceneObject("Mark", below) { ActiveSelf = false };
        made.Add<GroundShape>();
        made.Add<GroundMark>();
        return made;
    }
}
