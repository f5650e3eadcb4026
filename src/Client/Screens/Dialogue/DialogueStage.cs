using System.Collections;
using System.Numerics;

namespace Vorsk.Client;

/// <summary>Those who talk, alive before their land. Who speaks stands in front, who listens steps back.</summary>
public sealed class DialogueStage : InterfaceComponent
{
    const float SlideSeconds = 0.45f, Shade = 0.35f, LeastScale = 0.5f, MostScale = 1.6f;

    /// <summary>Larger figures are shrunk to it, so that even antlers are in the picture.</summary>
    const float LargestFigure = 1.15f;

    /// <summary>In upright windows they stand nearer the middle by this, as their arms would be cut off.</summary>
    const float GreatPlace = 0.35f;

    static readonly Vector3 Deep = new(0, -1000, 0);
    static readonly Color Dark = Color.Parse("#2A2140");

    readonly Dictionary<string, ModelNodesContainer> models = [];
    readonly HashSet<string> coming = [];
    readonly ModelNodesContainer?[] sides = new ModelNodesContainer?[2];
    SceneObject set = null!;

    /// <summary>The camera, and what stands around those who talk.</summary>
    public Template? Set { get; set; }

    /// <summary>Where somebody on the right stands; on the left it is the other way round.</summary>
    public Vector3 Speaking { get; set; } = new(0.95f, 0, 0);
    public Vector3 Listening { get; set; } = new(1.25f, 0, 2.2f);
    public Vector3 Away { get; set; } = new(4.5f, 0, 0.6f);

    public Camera Lens { get; private set; } = null!;

    /// <summary>Bears what stands around those who talk.</summary>
    public SceneObject Ground { get; private set; } = null!;

    /// <summary>Has somebody come who will speak. He isn't seen yet.</summary>
    public void Prepare(string bundleName)
    {
        if (bundleName.Length > 0 && !models.ContainsKey(bundleName) && coming.Add(bundleName)) Run(Load(bundleName));
    }

    /// <summary>Goes on when he is there, or can't come: a step for routines.</summary>
    public IEnumerator WaitFor(string bundleName)
    {
        while (coming.Contains(bundleName)) yield return null;
    }

    /// <summary>Somebody begins to speak on his side, in place of who stood there.</summary>
    public void Speak(string bundleName, DialoguePosition side)
    {
        var speaker = models.GetValueOrDefault(bundleName);
        var (at, other) = ((int)side, 1 - (int)side);
        if (speaker is not null && sides[other] == speaker) sides[other] = null;
        if (sides[at] != speaker)
        {
            if (sides[at] is { } before) Leave(before, at);
            sides[at] = speaker;
            if (speaker is not null) speaker.Transform.LocalPosition = Place(Away, at);
        }
        if (speaker is not null) Move(speaker, Speaking, at, shade: 0);
        if (sides[other] is not { } listener) return;
        Move(listener, Listening, other, Shade);
        listener.Get<FigureMood>()!.Mood = FigureMood.Calm;
    }

    /// <summary>Shows a mood, once more whenever it is over.</summary>
    /// <param name="expression">The name of a move, or of one that begins and then goes on.</param>
    public void Express(string bundleName, string expression)
    {
        if (models.GetValueOrDefault(bundleName)?.Get<FigureMood>() is not { } figure) return;
        string mood = expression.TrimStart('@');
        if (mood is "" or "0.0" or "normal") mood = FigureMood.Calm;
        if (figure.Has(mood)) figure.Play(mood, mood);
        else if (figure.Has(mood + "_01pre")) figure.Play(mood + "_01pre", mood + "_02loop");
        else Log.Info($"Information is not avaliable! {mood}");
    }

    /// <summary>All leave, so that the camera can tell something.</summary>
    public void Clear()
    {
        for (int i = 0; i < sides.Length; i++)
        {
            if (sides[i] is { } model) Leave(model, i);
            sides[i] = null;
        }
    }

    protected override void Created()
    {
        set = Set!.Create();
        set.Transform.Position = Deep;
        Ground = set.Find("Ground")!;
        Lens = set.GetInChildren<Camera>()!;
        Get<CameraView>()!.Camera = Lens;
    }

    protected override void Removed() => set.Destroy();

    IEnumerator Load(string name)
    {
        var flow = AssetBundleManager.Instance.CreateLoadingFlow<Template>(name);
        if (flow is not null) yield return flow;
        if (flow?.Output is { } template)
        {
            var model = ModelNodesContainer.InstantiateAndAttachModel(name, template, set, LargestFigure);
            model.Object.ActiveSelf = false;
            model.Transform.LocalScale = Vector3.Clamp(model.Transform.LocalScale, new(LeastScale), new(MostScale));
            // Its shape takes longer than a frame.
            if (model.ModelNode.Model is { } figure) yield return Task.Run(figure.PreparePortrait);
            models[name] = model;
        }
        flow?.Unload();
        coming.Remove(name);
    }

    void Move(ModelNodesContainer model, Vector3 place, int side, float shade)
    {
        model.Object.ActiveSelf = true;
        model.Transform.LocalEuler = new(0, side == 0 ? 160 : 205, 0);
        (model.ModelNode.Highlight, model.ModelNode.HighlightColor) = (shade, Dark);
        if (Interface.IsUpright && model.ModelNode.Model is { Size: > LargestFigure }) place.X *= GreatPlace;
        Slide(model, place, side).With(Ease.OutCubic);
    }

    void Leave(ModelNodesContainer model, int side) =>
        Slide(model, Away, side).With(Ease.InCubic).OnDone(() => model.Object.ActiveSelf = false);

    /// <summary>Who is called back on his way out must not leave all the same.</summary>
    static Tween Slide(ModelNodesContainer model, Vector3 place, int side)
    {
        model.Object.StopTweens();
        return model.Object.MoveTo(Place(place, side), SlideSeconds);
    }

    static Vector3 Place(Vector3 place, int side) => side == 1 ? place : place with { X = -place.X };
}
