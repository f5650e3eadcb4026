using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A level surface with a repeating picture: paving, water, lava. Moving the offset makes it flow.</summary>
public sealed class Floor : Component
{
    uint texture;
    GL? card;

    /// <summary>Width and depth.</summary>
    public Vector2 Size { get; set; } = new(10);
    public Paving? Paving { get; set; }
    /// <summary>By which part of the picture it is moved.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>The space that the picture covers once.</summary>
    internal Vector2 Tile => new(Paving.TileSize);

    internal uint Texture(GL gl)
    {
        card = gl;
        return texture != 0 ? texture : texture = (Paving ?? new()).Upload(gl);
    }

    protected override void Activated() => Stage.Of(Scene).Floors.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Floors.Remove(this);
    protected override void Removed() => card?.DeleteTexture(texture);
}
