namespace Vorsk.Client;

/// <summary>Keeps a figure on a page alive: whatever it does, once that is over it goes on with its mood.</summary>
[Needs(typeof(ModelNodesContainer))]
public sealed class FigureMood : Component
{
    public const string Calm = "idle";

    /// <summary>The name of a move that is shown again and again. Without one, the figure stays as its last move leaves it.</summary>
    [NotAuthored] public string? Mood { get; set; }

    /// <summary>The move that is seen at present; null before the first frame.</summary>
    public string? Current => Animator.Current()?.Name;

    Animator Animator => Get<ModelNodesContainer>()!.ModelNode.Get<Animator>()!;

    public bool Has(string move) => Animator.Has(move);

    /// <summary>Begins a move, and from its end on shows a mood.</summary>
    public void Play(string move, string mood)
    {
        Mood = mood;
        Animator.Play(move, 0, 0);
    }

    protected override void Update()
    {
        if (Mood is not null && Animator.Progress() > 1) Animator.Play(Mood, 0, 0);
    }
}
