namespace Vorsk.Client;

public static class SceneObjectExtension
{
    /// <summary>Destroys what lies directly below an object, and all below that. It counts until the end of the frame.</summary>
    public static void DestroyAllChildren(this SceneObject parent)
    {
        foreach (var child in parent.Children) child.Destroy();
    }

    /// <summary>Switches an object and everything below it.</summary>
    public static void SetActiveRecursivelyExt(this SceneObject target, bool state)
    {
        target.ActiveSelf = state;
        // What is switched may change what else is there.
        for (int i = 0; i < target.Children.Count; i++) target.Children[i].SetActiveRecursivelyExt(state);
    }
}
