using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Place, rotation and size of an object. x points right, y up and z forward; rotations turn clockwise when seen along their
/// axis, and Euler angles are degrees that turn about z, then x, then y.
/// </summary>
public class Transform : Component
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 localToWorld = Matrix4x4.Identity;
    Quaternion rotation = Quaternion.Identity;
    bool stale = true;
    int version;

    public Transform? Parent => Object.Parent?.Transform;

    [Authored("position")]
    public virtual Vector3 LocalPosition { get => localPosition; set { localPosition = value; Changed(); } }

    [NotAuthored]
    public Quaternion LocalRotation { get => localRotation; set { localRotation = value; Changed(); } }

    [Authored("scale")]
    public Vector3 LocalScale { get => localScale; set { localScale = value; Changed(); } }

    [Authored("rotation")]
    public Vector3 LocalEuler { get => Angles.ToEuler(localRotation); set => LocalRotation = Angles.FromEuler(value); }

    [NotAuthored]
    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    [NotAuthored]
    public Quaternion Rotation
    {
        get { Refresh(); return rotation; }
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    [NotAuthored]
    public Vector3 Euler { get => Angles.ToEuler(Rotation); set => Rotation = Angles.FromEuler(value); }

    /// <summary>The size in the world; exact as long as no turned ancestor is scaled unevenly.</summary>
    public Vector3 WorldScale => (Parent?.WorldScale ?? Vector3.One) * localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 LocalToWorld { get { Refresh(); return localToWorld; } }

    /// <summary>Rises whenever the place in the world changed; compare it to keep what was computed from that place.</summary>
    public int Version { get { Refresh(); return version; } }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>The point in this transform's own space; the origin if the transform has no size.</summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? Vector3.Transform(world, inverse) : default;

    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);
    public void LookAt(Vector3 point, Vector3 up) => Rotation = Angles.Look(point - Position, up);

    /// <summary>Moves along the transform's own axes.</summary>
    public void Move(Vector3 by) => Position += Vector3.Transform(by, Rotation);

    /// <summary>Turns by Euler angles about the transform's own axes.</summary>
    public void Rotate(Vector3 euler) => LocalRotation *= Angles.FromEuler(euler);

    /// <summary>Turns about an axis through a point of the world.</summary>
    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Angles.About(axis, degrees);
        (Position, Rotation) = (point + Vector3.Transform(Position - point, turn), turn * Rotation);
    }

    /// <summary>The matrix from this transform's space to its parent's.</summary>
    protected virtual Matrix4x4 LocalMatrix()
    {
        var matrix = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        matrix.Translation = LocalPosition;
        return matrix;
    }

    /// <summary>Marks this transform and all below it for a new computation of their place.</summary>
    protected internal void Changed()
    {
        if (stale) return;
        stale = true;
        foreach (var child in Object.Children) child.Transform.Changed();
    }

    /// <summary>Called when the object got another parent.</summary>
    protected internal virtual void ParentChanged() => Changed();

    internal void SetWorld(Vector3 position, Quaternion worldRotation, Vector3 scale)
    {
        var above = Parent?.WorldScale ?? Vector3.One;
        Position = position;
        Rotation = worldRotation;
        LocalScale = new(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
        static float Ratio(float wanted, float above) => above == 0 ? wanted : wanted / above;
    }

    /// <summary>Takes the place of an object's former transform.</summary>
    internal void TakeOver(Transform former)
    {
        former.Changed();
        (localPosition, localRotation, localScale) = (former.localPosition, former.localRotation, former.localScale);
        version = former.version;
    }

    void Refresh()
    {
        if (!stale) return;
        var local = LocalMatrix();
        if (Parent is { } parent)
        {
            localToWorld = local * parent.LocalToWorld;
            rotation = parent.Rotation * localRotation;
        }
        else
        {
            localToWorld = local;
            rotation = localRotation;
        }
        stale = false;
        version++;
    }
}
