using System.Text.RegularExpressions;

namespace Vorsk.ContentBuild.Battle;

/// <summary>
/// Something that many records have in common, written once. <c>{ "use": "stun", "time": 600 }</c> stands for the piece with
/// that name, with "$time" in it replaced. Keys that the piece doesn't ask for are added to what it gives. Where "use" holds
/// an object in place of a name, they are added to that.
/// </summary>
/// <param name="Defaults">For what a use may leave out; null leaves out what asks for it.</param>
sealed record Piece(SourceNode Gives, IReadOnlyDictionary<string, SourceNode> Defaults)
{
    /// <summary>What the piece asks for.</summary>
    public HashSet<string> Parameters { get; } = [.. Defaults.Keys, .. PieceReader.NamesIn(Gives),
        .. Defaults.Values.SelectMany(PieceReader.NamesIn)];
}

static partial class PieceReader
{
    public static Dictionary<string, Piece> Read(SourceNode? pieces)
    {
        var found = new Dictionary<string, Piece>();
        foreach (var (name, piece) in Members(pieces))
        {
            if (piece is not SourceObject record || record.Find("gives") is not { } gives)
                throw piece.Place.Fault($"the piece '{name}' gives nothing");
            found.Add(name, new(gives,
                Members(record.Find("defaults")).ToDictionary(member => member.Key, member => member.Value)));
        }
        return found;
    }

    public static IReadOnlyList<SourceMember> Members(SourceNode? node) => node switch
    {
        null => [],
        SourceObject record => record.Members,
        _ => throw node.Place.Fault("an object belongs here"),
    };

    public static IEnumerable<string> NamesIn(SourceNode node) => node switch
    {
        SourceObject record => record.Members.SelectMany(member => NamesIn(member.Value)),
        SourceList list => list.Items.SelectMany(NamesIn),
        SourceText text => Name().Matches(text.Value).Select(match => match.Groups[1].Value),
        _ => [],
    };

    [GeneratedRegex(@"\$(\w+)")]
    public static partial Regex Name();
}

/// <summary>Puts pieces and values where sources ask for them.</summary>
/// <param name="pieces">By name.</param>
/// <param name="values">What "$name" stands for.</param>
/// <param name="fileValues">The same for names that aren't among the values.</param>
/// <param name="user">Where the piece is used whose inside this is; null outside of pieces.</param>
/// <param name="depth">How many pieces around this one use each other.</param>
sealed class Expansion(
    IReadOnlyDictionary<string, Piece> pieces, IReadOnlyDictionary<string, SourceNode> values,
    IReadOnlyDictionary<string, SourceNode> fileValues,
    Place? user = null, int depth = 0)
{
    /// <summary>More than any sound piece needs; only one that uses itself goes deeper.</summary>
    const int DeepestUse = 40;

    /// <exception cref="ContentException"/>
    public SourceNode Expand(SourceNode node) => node switch
    {
        SourceObject record when record.Find("use") is { } use => Use(record, use),
        SourceObject record => new SourceObject(record.Place, [.. Expand(record.Members)]),
        SourceList list => new SourceList(list.Place, [.. list.Items.SelectMany(ExpandItem)]),
        SourceText text => Fill(text),
        _ => node,
    };

    IEnumerable<SourceMember> Expand(IEnumerable<SourceMember> members) =>
        members.Select(member => new SourceMember(member.Key, Expand(member.Value)))
            .Where(member => member.Value is not SourceNothing);

    /// <summary>Where a piece or value gives a list, its items join the list around it.</summary>
    IEnumerable<SourceNode> ExpandItem(SourceNode item) => Expand(item) switch
    {
        SourceNothing => [],
        SourceList many when item is not SourceList => many.Items,
        var one => [one],
    };

    SourceNode Use(SourceObject record, SourceNode use)
    {
        var given = record.Members.Where(member => member.Key != "use").ToList();
        if (Expand(use) is not SourceText { Value: var name }) return Add(record.Place, Expand(use), given);
        if (!pieces.TryGetValue(name, out var piece)) throw use.Place.Fault($"there is no piece '{name}'");
        if (depth > DeepestUse) throw use.Place.Fault($"the piece '{name}' uses itself");
        var arguments = given.Where(member => piece.Parameters.Contains(member.Key))
            .ToDictionary(member => member.Key, member => Expand(member.Value));
        foreach (var (key, value) in piece.Defaults) arguments.TryAdd(key, value);
        given.RemoveAll(member => piece.Parameters.Contains(member.Key));
        return Add(record.Place, new Expansion(pieces, arguments, fileValues, user ?? record.Place, depth + 1)
            .Expand(piece.Gives), given);
    }

    /// <param name="place">Where the piece is used; faults in what it gives are told there.</param>
    SourceNode Add(Place place, SourceNode whole, List<SourceMember> given)
    {
        SourceMember[] more = [.. Expand(given)];
        if (whole is SourceObject record)
            return new SourceObject(place,
                [.. record.Members.ExceptBy(more.Select(member => member.Key), member => member.Key), .. more]);
        return more.Length == 0 ? whole : throw more[0].Value.Place.Fault($"'{more[0].Key}' has no place here");
    }

    SourceNode Fill(SourceText text)
    {
        if (!text.Value.Contains('$')) return text;
        if (PieceReader.Name().Match(text.Value) is { Success: true } only && only.Length == text.Value.Length)
            return Find(only.Groups[1].Value, text);
        return text with { Value = PieceReader.Name().Replace(text.Value, match => Text(Find(match.Groups[1].Value, text))) };
    }

    SourceNode Find(string name, SourceText text)
    {
        if (values.TryGetValue(name, out var value) || fileValues.TryGetValue(name, out value)) return Expand(value);
        throw (user ?? text.Place).Fault($"'{name}' has no value here");
    }

    static string Text(SourceNode value) => value switch
    {
        SourceText text => text.Value,
        SourceNumber number => number.Text,
        _ => throw value.Place.Fault("only a text or a number can be a part of a text"),
    };
}
