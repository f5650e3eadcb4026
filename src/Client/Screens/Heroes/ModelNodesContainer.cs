using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// The model of a hero or creep, with a second one for who can change, and the places on it that others hold on to.
/// </summary>
public sealed class ModelNodesContainer : Component
{
    [Child(Optional = true)] readonly SceneObject? body = null;
    [Child(Optional = true)] readonly SceneObject? head = null;
    FigureModel? usual;

    [Child] public Figure ModelNode { get; private set; } = null!;

    /// <summary>What he looks like while he is changed; null for who can't change.</summary>
    public FigureModel? TransformModel { get; set; }

    public bool IsTransformed { get; private set; }

    /// <summary>Makes a model under a parent. It bears the name of its bundle.</summary>
    /// <param name="maximumScale">Larger models are shrunk to it.</param>
    public static ModelNodesContainer InstantiateAndAttachModel(string bundleName, Template model, SceneObject parent,
        float maximumScale = float.MaxValue)
    {
        var made = model.Create(parent).Get<ModelNodesContainer>()!;
        made.Object.Name = bundleName;
        float size = made.ModelNode.Model?.Size ?? 1;
        if (size > maximumScale) made.Transform.LocalScale = new Vector3(maximumScale / size);
        return made;
    }

    public void TransformationStart()
    {
        if (IsTransformed || TransformModel is null) return;
        (usual, ModelNode.Model, IsTransformed) = (ModelNode.Model, TransformModel, true);
    }

    public void TransformationEnd()
    {
        if (IsTransformed) (ModelNode.Model, IsTransformed) = (usual, false);
    }

    /// <summary>Parts of the figure that effects hold on to. They don't sway with it.</summary>
    public Transform GetHitBox(MODEL_HIT_BOX part) => part switch
    {
        MODEL_HIT_BOX.BODY when body is not null => body.Transform,
        MODEL_HIT_BOX.HEAD when head is not null => head.Transform,
        _ => Transform,
    };

    /// <summary>Puts these parts where the present figure has them.</summary>
    /// <param name="scale">The figure's size against a common one.</param>
    public void PlaceHitBoxes(float scale)
    {
        var at = Transform.Position;
        body?.Transform.Position = ModelNode.Place(Joint.Torso).Translation + new Vector3(0, 0.3f * scale, 0);
        head?.Transform.Position = new Vector3(at.X, ModelNode.Place(Joint.Head).Translation.Y + 0.75f * scale, at.Z);
    }
}
