using System.Numerics;

namespace Vorsk.Client;

/// <summary>The model of a hero or creep, on the outermost object of its template.</summary>
public sealed class ModelNodesContainer : Component
{
    [Child] public Figure ModelNode { get; private set; } = null!;

    /// <summary>Makes a model under a parent. It bears the name of its bundle.</summary>
    /// <param name="maximumScale">Larger models are shrunk to it.</param>
    public static ModelNodesContainer InstantiateAndAttachModel(string bundleName, Template model, SceneObject parent, float maximumScale = float.MaxValue)
    {
        var made = model.Create(parent).Get<ModelNodesContainer>()!;
        made.Object.Name = bundleName;
        float size = made.ModelNode.Model?.Size ?? 1;
        if (size > maximumScale) made.Transform.LocalScale = new Vector3(maximumScale / size);
        return made;
    }
}
