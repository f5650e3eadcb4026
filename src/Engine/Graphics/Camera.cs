using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Looks along the forward axis of its object. Points on the screen are pixels from the lower left corner.</summary>
public sealed class Camera : Component, ICanvasCamera
{
    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 45;
    /// <summary>Degrees that must fit from left to right; in a narrow picture the camera sees more above and below.</summary>
    public float LeastWidth { get; set; }
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 400;
    public bool Orthographic { get; set; }
    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>Cameras draw in this order.</summary>
    public int Order { get; set; }
    /// <summary>One bit for each object layer that the camera sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;
    public Backdrop Backdrop { get; set; } = Backdrop.Sky;
    public Color Color { get; set; } = Color.Clear;
    /// <summary>Breadth of the ink outline as a share of the distance.</summary>
    public float LineWidth { get; set; } = 0.0017f;
    public ShadowStyle Shadows { get; set; } = ShadowStyle.Shaped;

    /// <summary>Draws a picture no finer than the window's, since it fills the window.</summary>
    public bool Plain { get; set; }

    /// <summary>Draws into this picture in place of the window's.</summary>
    [NotAuthored]
    public RenderTarget? Target { get; set; }

    /// <summary>Moves the picture without moving the camera: right, up and forward, in units of the world.</summary>
    [NotAuthored]
    public Vector3 Shake { get; set; }

    /// <summary>Size of the picture; the renderer keeps it up to date.</summary>
    [NotAuthored]
    public Vector2 Pixels { get; internal set; } = new(1280, 720);

    /// <summary>The alpha that its world leaves in the picture: 0 where edges are softened afterwards, and 1 elsewhere.</summary>
    internal float Cover { get; set; } = 1;

    public float Aspect => Pixels.X / Pixels.Y;

    /// <summary>Just before and just after its picture is drawn.</summary>
    public event Action? Drawing, Drawn;

    public Matrix4x4 View
    {
        get
        {
            var place = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            place.Translation = Transform.Position + Vector3.TransformNormal(Shake, place);
            Matrix4x4.Invert(place, out var view);
            return view;
        }
    }

    public Matrix4x4 Projection
    {
        get
        {
            float depth = Far - Near;
            if (Orthographic)
                return new(1 / (OrthographicSize * Aspect), 0, 0, 0, 0, 1 / OrthographicSize, 0, 0,
                    0, 0, 2 / depth, 0, 0, 0, -(Far + Near) / depth, 1);
            float slope = 1 / Slope;
            return new(slope / Aspect, 0, 0, 0, 0, slope, 0, 0,
                0, 0, (Far + Near) / depth, 1, 0, 0, -2 * Far * Near / depth, 0);
        }
    }

    public Matrix4x4 ViewProjection => View * Projection;

    /// <summary>How far up the picture reaches at distance 1.</summary>
    internal float Slope => MathF.Max(MathF.Tan(FieldOfView * MathF.PI / 360), MathF.Tan(LeastWidth * MathF.PI / 360) / Aspect);

    /// <summary>0 to 1 from the lower left to the upper right corner; z is the distance in front of the camera.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var clip = Vector4.Transform(world, ViewProjection);
        float depth = Vector3.Transform(world, View).Z;
        return new(clip.X / clip.W / 2 + 0.5f, clip.Y / clip.W / 2 + 0.5f, depth);
    }

    public Vector3 ToScreen(Vector3 world) => ToViewport(world) * new Vector3(Pixels, 1);

    /// <summary>The point of the level at this height under a point of the screen; null where the camera looks past it.</summary>
    public Vector3? ToLevel(Vector2 screen, float height = 0)
    {
        Matrix4x4.Invert(ViewProjection, out var back);
        var at = screen / Pixels * 2 - Vector2.One;
        Vector3 near = Unproject(new(at, -1), back), far = Unproject(new(at, 1), back);
        float t = (height - near.Y) / (far.Y - near.Y);
        return t is >= 0 and <= 1 ? Vector3.Lerp(near, far, t) : null;
    }

    /// <summary>For those who draw its picture.</summary>
    public void BeginDrawing() => Drawing?.Invoke();
    public void EndDrawing() => Drawn?.Invoke();

    static Vector3 Unproject(Vector3 point, in Matrix4x4 back)
    {
        var world = Vector4.Transform(point, back);
        return new Vector3(world.X, world.Y, world.Z) / world.W;
    }

    protected override void Activated() => Stage.Of(Scene).Cameras.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Cameras.Remove(this);
}
