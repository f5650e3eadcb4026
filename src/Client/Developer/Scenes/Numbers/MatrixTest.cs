using System.Numerics;

namespace Vorsk.Client;

/// <summary>Moves points by matrices that were put together from others: half the way to a place.</summary>
public sealed class MatrixTest : Diagnostic
{
    /// <summary>They go half the way to the middle of the world.</summary>
    public List<SceneObject> ParentList { get; set; } = [];

    /// <summary>They go half the way to (-2, -2, -2), as seen from what they belong to.</summary>
    public List<SceneObject> ChildList { get; set; } = [];

    protected override void Started()
    {
        var parent = About(Matrix4x4.CreateScale(0.5f), default);
        var child = About(parent, new(-2));
        Log.Info(FormattableString.Invariant($"{parent}"));
        Log.Info(FormattableString.Invariant($"{child}"));
        foreach (var point in ParentList) point.Transform.Position = Vector3.Transform(point.Transform.Position, parent);
        foreach (var point in ChildList) point.Transform.LocalPosition = Vector3.Transform(point.Transform.LocalPosition, child);
    }

    protected internal override void Draw(Guides guides)
    {
        guides.Loop([.. ParentList.Select(static point => point.Transform.Position)], GuideColors.Red);
        guides.Loop([.. ChildList.Select(static point => point.Transform.Position)], GuideColors.Green);
    }

    /// <summary>The same change seen from another place than the middle of the world.</summary>
    static Matrix4x4 About(in Matrix4x4 change, Vector3 place) =>
        Matrix4x4.CreateTranslation(-place) * change * Matrix4x4.CreateTranslation(place);
}
