namespace Vorsk.Client;

/// <summary>Keeps the hand itself in one of its moves.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Animator))]
public sealed class HandPointerAnimation : Component
{
    public enum State
    {
        PointUp,
        PointDown,
        PointLeft,
        RotateClockwise,
        DiagonalRight,
        FlickUp,
    }

    static readonly string[] Clips =
        ["hand_pointup", "hand_pointdown", "hand_pointleft", "hand_clockwise", "hand_diagonalright", "hand_dodgeflick"];

    Animator animator = null!;

    public State Current { get; set; }

    protected override void Created() => animator = Get<Animator>()!;

    protected override void Update()
    {
        string wanted = Clips[(int)Current];
        if (animator.Current()?.Name != wanted) animator.Play(wanted);
    }
}
