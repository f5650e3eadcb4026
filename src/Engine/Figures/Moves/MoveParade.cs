namespace Vorsk.Engine;

/// <summary>Shows all that figures can do, one move after the other and everybody the same; for the gallery.</summary>
public sealed class MoveParade : Component
{
    readonly List<Figure> figures = [];
    int next;
    float left;

    /// <summary>Seconds for which a loop is shown. Other moves are shown once, with a rest after them.</summary>
    public float LoopTime { get; set; } = 2;
    public float Rest { get; set; } = 0.4f;

    /// <summary>The name of the move that is on.</summary>
    [NotAuthored]
    public string Current { get; private set; } = "";

    protected override void Started() => Object.GetAll(figures, inactive: true);

    protected override void Update()
    {
        left -= Time.Delta;
        if (left > 0 || figures is not [var first, ..] || first.Model?.Moves is not { } moves) return;
        var move = moves.All[next++ % moves.All.Count];
        left = move.Loop ? LoopTime : move.Length + Rest;
        Current = move.Name;
        foreach (var figure in figures) figure.Get<Animator>()!.Play(Current, 0, 0);
    }
}
