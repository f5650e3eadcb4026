using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>Keeps the shapes of figures. When there are many, those that nobody has seen for the longest time go.</summary>
sealed class KeptShapes(GL gl)
{
    public const int Most = 40;

    /// <summary>Pictures, some ten seconds of them. What was seen since stays, however many there are.</summary>
    public const int Recent = 600;

    static int pictures;
    readonly HashSet<FigureModel> seen = [];

    /// <summary>The number of the present picture.</summary>
    public static int Now => Volatile.Read(ref pictures);

    public void BeginPicture() => Interlocked.Increment(ref pictures);

    /// <summary>Called for each figure of a picture.</summary>
    public void Use(FigureModel model)
    {
        model.LastUse = Now;
        if (!seen.Add(model)) return;
        while (seen.Count > Most && seen.MinBy(static one => one.LastUse)! is var oldest && Now - oldest.LastUse > Recent)
        {
            seen.Remove(oldest);
            oldest.Forget(gl);
        }
    }
}
