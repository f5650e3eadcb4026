using System.Collections;
using System.Numerics;

namespace Vorsk.Client;

/// <summary>A stand of a stage, with a hero on it or without. Its ring has the colour of the hero's class.</summary>
public sealed class HeroStand : Component
{
    /// <summary>Who comes drops the last bit; from another stand he hops. Who must go shrinks.</summary>
    const float DropHeight = 0.35f, DropSeconds = 0.2f, HopHeight = 1, HopSeconds = 0.35f, ShrinkSeconds = 0.12f;

    static readonly Color Empty = Color.Parse("#7C73C0");

    [Child] readonly SceneObject place = null!;
    GroundShape ring = null!;
    Vector3 facing;
    Guest wanted = Nobody;

    static Guest Nobody => new("", Empty, "");

    /// <summary>Null while nobody stands there.</summary>
    public ModelNodesContainer? Model { get; private set; }

    public bool IsLoading { get; private set; }

    /// <summary>Larger models are shrunk to it.</summary>
    public float MaximumScale { get; set; } = float.MaxValue;

    /// <summary>
    /// Has a model come, in place of whoever stands there. The newest wish counts; a model that is there already stays.
    /// </summary>
    /// <param name="bundleName">None for an empty stand.</param>
    /// <param name="arrival">What he does when he has come.</param>
    /// <param name="from">The stand that he comes from; null if he wasn't there.</param>
    public void Show(string bundleName, Color color = default, string arrival = FigureMood.Calm, Vector3? from = null)
    {
        if (wanted.BundleName == bundleName) return;
        wanted = bundleName.Length == 0 ? Nobody : new(bundleName, color, arrival, from);
        if (bundleName.Length == 0) Clear();
        else Run(Load(wanted));
    }

    /// <summary>Lets him do something once, unless he is at it already.</summary>
    public void Play(string clip)
    {
        if (Model?.Get<FigureMood>() is { Current: null or FigureMood.Calm } figure) figure.Play(clip, FigureMood.Calm);
    }

    /// <summary>Turns him about himself.</summary>
    public void Turn(float degrees) => place.Transform.LocalEuler += new Vector3(0, degrees, 0);

    public void FaceFront() => place.Transform.LocalEuler = facing;

    protected override void Created()
    {
        ring = GetInChildren<GroundShape>()!;
        ring.Color = Empty;
        facing = place.Transform.LocalEuler;
    }

    /// <summary>A page that was hidden while somebody came goes on waiting for him.</summary>
    protected override void Activated()
    {
        if (IsLoading) Run(Load(wanted));
    }

    void Clear()
    {
        foreach (var child in place.Children) SendAway(child);
        (Model, IsLoading, ring.Color) = (null, false, Empty);
    }

    /// <summary>For somebody whose figure fails the stand stays empty.</summary>
    IEnumerator Load(Guest guest)
    {
        var coming = Run(Bring(guest));
        yield return coming;
        if (coming.Failure is not null && IsWanted(guest)) Clear();
    }

    IEnumerator Bring(Guest guest)
    {
        IsLoading = true;
        var flow = AssetBundleManager.Instance.CreateLoadingFlow<Template>(guest.BundleName);
        if (flow is not null) yield return flow;
        if (flow?.Output is { } template && IsWanted(guest))
        {
            var coming = ModelNodesContainer.InstantiateAndAttachModel(guest.BundleName, template, place, MaximumScale);
            coming.Object.ActiveSelf = false;
            // Its shape takes longer than a frame.
            if (coming.ModelNode.Model is { } figure) yield return Task.Run(figure.PreparePortrait);
            if (IsWanted(guest)) Arrive(coming);
            else coming.Object.Destroy();
        }
        else if (IsWanted(guest)) Clear();
        flow?.Unload();
    }

    /// <summary>Nobody waits for the model of an earlier wish, even for the same hero.</summary>
    bool IsWanted(Guest guest) => ReferenceEquals(wanted, guest);

    void Arrive(ModelNodesContainer coming)
    {
        foreach (var child in place.Children)
            if (child != coming.Object) SendAway(child);
        (Model, IsLoading, ring.Color) = (coming, false, wanted.Color);
        coming.ModelNode.Ground = Transform;
        coming.Object.ActiveSelf = true;
        Widen(coming.ModelNode.Model?.Size ?? 1);
        coming.ModelNode.Get<Animator>()!.Play(wanted.Arrival, 0, 0);
        if (wanted.From is { } from) Hop(coming, place.Transform.ToLocal(from));
        else
        {
            coming.Transform.LocalPosition = new(0, DropHeight, 0);
            coming.Object.MoveTo(default, DropSeconds).With(Ease.InQuad);
        }
    }

    /// <summary>Villains need a broader stone.</summary>
    void Widen(float size)
    {
        foreach (var part in Object.Children)
            if (part != place) part.Transform.LocalScale = new(Math.Max(1, size), 1, Math.Max(1, size));
    }

    static void Hop(ModelNodesContainer coming, Vector3 from) => coming.Object.Tween(0, 1, HopSeconds,
        share => coming.Transform.LocalPosition =
            from * (1 - share) + new Vector3(0, HopHeight * MathF.Sin(share * MathF.PI), 0));

    static void SendAway(SceneObject model) => model.ScaleTo(new(0.01f), ShrinkSeconds).OnDone(model.Destroy);

    sealed record Guest(string BundleName, Color Color, string Arrival, Vector3? From = null);
}
