using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A level surface with a picture on it. Moving the offset makes it flow.</summary>
sealed class Floor : Component
{
    uint texture;
    GL? card;

    /// <summary>Width and depth.</summary>
    public Vector2 Size { get; set; } = new(10);
    [NotAuthored]
    public FloorPicture? Picture { get; set; }
    public Vector2 Offset { get; set; }

    internal uint Texture(GL gl)
    {
        card = gl;
        return texture != 0 ? texture : texture = Picture!.Upload(gl);
    }

    protected override void Activated() => Stage.Of(Scene).Floors.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Floors.Remove(this);
    protected override void Removed() => card?.DeleteTexture(texture);
}
