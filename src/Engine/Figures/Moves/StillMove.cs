namespace Vorsk.Engine;

/// <summary>Has the figure of its object stand still in the middle of a move, for pictures.</summary>
[Needs(typeof(Figure))]
public sealed class StillMove : Component
{
    /// <summary>The name of the move.</summary>
    public string Move { get; set; } = "";

    /// <summary>How much of it is over, from 0 to 1.</summary>
    public float At { get; set; }

    protected override void Started()
    {
        var animator = Get<Animator>()!;
        animator.Play(Move, 0, At);
        animator.Speed = 0;
    }
}
