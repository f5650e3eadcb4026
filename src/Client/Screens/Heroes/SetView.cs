using System.Numerics;

namespace Vorsk.Client;

/// <summary>Shows what is alive in a set of its own. Each set lies far from all others, so that none sees another.</summary>
[Needs(typeof(CameraView))]
public class SetView : InterfaceComponent
{
    const float Apart = 1000;

    /// <summary>What is seen, and the camera before it.</summary>
    public Template? Set { get; set; }

    protected SceneObject Shown { get; private set; } = null!;
    protected Camera Lens { get; private set; } = null!;

    protected override void Created()
    {
        Shown = Set!.Create();
        Shown.Transform.Position = new(Apart * FindPlace(), 0, 0);
        Lens = Shown.GetInChildren<Camera>()!;
        Get<CameraView>()!.Camera = Lens;
    }

    protected override void Activated() => Shown.ActiveSelf = true;

    protected override void Deactivated() => Shown.ActiveSelf = false;

    protected override void Removed() => Shown.Destroy();

    /// <summary>The nearest one that is free, since far from the middle of the world nothing stands exactly.</summary>
    int FindPlace()
    {
        int place = 1;
        while (Scene.Roots.Any(root => root != Shown && root.Transform.Position == new Vector3(Apart * place, 0, 0))) place++;
        return place;
    }
}
