using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A clip that turns the joints of a figure. What it doesn't mention takes its place in the stance.</summary>
[Authored("Move")]
public sealed class Move : Clip
{
    public List<JointTrack> Joints { get; set; } = [];

    /// <summary>
    /// Seconds until the blow lands or the shot leaves, for moves that have one; half of the length if left out.
    /// </summary>
    public float? Blow { get; set; }

    protected internal override Motion Bind(SceneObject root) =>
        root.Get<Figure>() is { } figure ? new Moving(this, figure) : Motion.None;

    sealed class Moving(Move move, Figure figure) : Motion
    {
        readonly Vector3[] turns = new Vector3[Engine.Joints.Count];
        readonly Vector3[] shifts = new Vector3[Engine.Joints.Count];
        readonly Pose captured = new();

        public override void Capture() => captured.Set(figure.Pose);

        public override void Apply(float time, float weight)
        {
            if (figure.Model is not { } model) return;
            for (int i = 0; i < turns.Length; i++) (turns[i], shifts[i]) = (model.Stance.Turn((Joint)i), default);
            foreach (var track in move.Joints) track.Apply(time, turns, shifts);
            for (int i = 0; i < turns.Length; i++)
            {
                var joint = (Joint)i;
                figure.Pose.Set(joint, Vector3.Lerp(captured.Turn(joint), turns[i], weight),
                    Vector3.Lerp(captured.Shift(joint), shifts[i], weight));
            }
        }
    }
}
