using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>All sprites in one texture. A worker draws them while the game starts; whoever needs them sooner waits.</summary>
sealed class SpriteSheet(GL gl, Func<SpriteDrawings> drawings) : IDisposable
{
    readonly Task<SpritePicture> drawing = Task.Run(() => new SpritePicture(drawings()));
    uint texture;

    public uint Texture
    {
        get
        {
            if (texture != 0) return texture;
            using var picture = Picture;
            return texture = picture.Texture.Upload(gl, repeat: false);
        }
    }

    public Vector2 Plain => Picture.Plain;
    public SpriteArea this[string name] => Picture[name];
    public (SpriteArea Area, float Advance) Letter(char letter) => Picture.Letter(letter);

    public void Dispose()
    {
        if (texture != 0) gl.DeleteTexture(texture);
    }

    SpritePicture Picture => field ??= drawing.GetAwaiter().GetResult();
}
