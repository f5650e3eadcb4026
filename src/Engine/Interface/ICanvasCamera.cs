using System.Numerics;

namespace Vorsk.Engine;

/// <summary>What a canvas in the world needs of a camera.</summary>
public interface ICanvasCamera
{
    /// <summary>From the world to the corners of the view, -1 to 1 after division by w.</summary>
    Matrix4x4 ViewProjection { get; }
}
