using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A level surface that shows a pattern, which may flow.</summary>
public sealed class Floor : Component
{
    uint texture;
    GL? card;

    /// <summary>Width and depth.</summary>
    public Vector2 Size { get; set; } = new(10);
    public Pattern? Pattern { get; set => Picture = (field = value) is null ? null : new PatternPicture(value!); }
    /// <summary>How far the pattern is moved, in patterns: right and towards the viewer.</summary>
    public Vector2 Offset { get; set; }
    /// <summary>How far it moves in a second.</summary>
    public Vector2 Flow { get; set; }

    internal FloorPicture? Picture
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }

    internal uint Texture(GL gl)
    {
        card = gl;
        return texture != 0 ? texture : texture = Picture!.Upload(gl);
    }

    /// <summary>From its middle to its corners.</summary>
    internal float Reach => Size.Length() / 2 * Transform.WorldScale.X;

    protected override void Activated() => Stage.Of(Scene).Floors.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Floors.Remove(this);
    protected override void Removed()
    {
        Forget();
        Picture?.Discard();
    }

    protected override void Update()
    {
        if (Flow != default) Offset += Flow * Time.Delta;
    }

    internal void Forget()
    {
        if (texture != 0) card!.DeleteTexture(texture);
        texture = 0;
    }
}
