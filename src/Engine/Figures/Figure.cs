using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Shows a figure. It faces forward; its feet stand at its object's place.</summary>
[Needs(typeof(Animator))]
public sealed class Figure : Component
{
    readonly Matrix4x4[] joints = new Matrix4x4[Joints.Count];
    int placeVersion = -1, poseVersion = -1;
    float placedSwell;

    public FigureModel? Model
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            value?.Stance.CopyTo(Pose);
            if (value?.Moves is { } moves) Teach(moves.All);
            poseVersion = -1;
        }
    }

    /// <summary>What clips change.</summary>
    public Pose Pose { get; } = new();

    /// <summary>Shaped smoothly for a look from near by, in place of the 1,000 triangles that a battle can afford.</summary>
    public bool Close { get; set; }

    /// <summary>From whole (0) to gone (1).</summary>
    public float Dissolve { get; set; }
    /// <summary>How much of the highlight's colour covers the figure.</summary>
    public float Highlight { get; set; }
    public Color HighlightColor { get; set; } = Color.White;
    /// <summary>Blows the figure up from its feet.</summary>
    public float Swell { get; set; } = 1;
    public bool Shadow { get; set; } = true;

    /// <summary>At whose height its shadow lies, also while the figure itself is in the air; else at its feet.</summary>
    [NotAuthored]
    public Transform? Ground { get; set; }

    /// <summary>
    /// Seen of the figure where something solid hides it, with a line of the same colour around it; nothing by default.
    /// </summary>
    public Color Glimmer { get; set; }

    /// <summary>How high in the world it reaches with what it wears on its head.</summary>
    public float Top => Transform.Position.Y + (Model?.Height ?? 0) * Transform.WorldScale.Y * Swell;

    /// <summary>Where a joint is in the world.</summary>
    public Matrix4x4 Place(Joint joint) => Places()[(int)joint];

    internal float GroundHeight => (Ground ?? Transform).Position.Y;

    internal float Size => (Model?.Size ?? 1) * Transform.WorldScale.X * Swell;

    internal ReadOnlySpan<Matrix4x4> Places()
    {
        if (Model is null || placeVersion == Transform.Version && poseVersion == Pose.Version
            && placedSwell == Swell) return joints;
        (placeVersion, poseVersion, placedSwell) = (Transform.Version, Pose.Version, Swell);
        Pose.Place(Model.Body, Matrix4x4.CreateScale(Model.Size * Swell) * Transform.LocalToWorld, joints);
        return joints;
    }

    void Teach(List<Clip> moves)
    {
        var animator = Get<Animator>()!;
        animator.Clips = moves;
        if (animator.Current() is { } former && !moves.Contains(former)) animator.Play(moves[0].Name, 0, 0);
    }

    protected override void Activated() => Stage.Of(Scene).Figures.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Figures.Remove(this);
}
