namespace Vorsk.Engine;

/// <summary>All that a kind of figure can do.</summary>
[Authored]
public sealed class FigureMoves : Asset
{
    List<Clip>? all;

    /// <summary>Takes over the moves of this one that it doesn't have itself.</summary>
    public FigureMoves? Like { get; set; }
    public List<Move> Moves { get; set; } = [];

    internal List<Clip> All => all ??=
        [.. Moves, .. (Like?.All ?? []).Where(clip => !Moves.Exists(own => own.Name == clip.Name))];
}
