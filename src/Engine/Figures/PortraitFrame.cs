using System.Numerics;

namespace Vorsk.Engine;

/// <summary>What a portrait shows of a figure: the head if it has one, else all of it.</summary>
static class PortraitFrame
{
    public static (Vector3 Middle, float Reach) Of(FigureModel model, Figure figure)
    {
        if (model.Portrait is { } wanted) return (new Vector3(0, wanted.X, 0) * model.Size, wanted.Y * model.Size);
        if (model.Body.Head > 0 || model.Parts.Exists(static part => part.On == Joint.Head))
        {
            var head = figure.Place(Joint.Head);
            return (Vector3.Transform(new Vector3(0, 0.24f, 0), head), 0.62f * model.Size);
        }
        var (low, high) = Bounds(model.Battle, figure.Places());
        var size = high - low;
        return ((low + high) / 2, Math.Max(size.X, size.Y) * 0.5f);
    }

    static (Vector3 Low, Vector3 High) Bounds(SolidShape shape, ReadOnlySpan<Matrix4x4> joints)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        int joint = 0;
        for (int i = 0; i < shape.Mesh.Vertices.Length; i++)
        {
            while (i >= shape.Ends[joint]) joint++;
            var at = Vector3.Transform(shape.Mesh.Vertices[i].Position, joints[joint]);
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        return (low, high);
    }
}
