using System.Globalization;

namespace Vorsk.ContentBuild.Battle;

/// <summary>
/// A value of a source file that knows its place, so that a fault can be told with it. It never changes and may be shared.
/// </summary>
abstract record SourceNode(Place Place);

sealed record SourceObject(Place Place, IReadOnlyList<SourceMember> Members) : SourceNode(Place)
{
    public SourceNode? Find(string key)
    {
        foreach (var member in Members)
            if (member.Key == key) return member.Value;
        return null;
    }
}

readonly record struct SourceMember(string Key, SourceNode Value);

sealed record SourceList(Place Place, IReadOnlyList<SourceNode> Items) : SourceNode(Place);

sealed record SourceText(Place Place, string Value) : SourceNode(Place);

sealed record SourceNumber(Place Place, decimal Value) : SourceNode(Place)
{
    public string Text => Value.ToString(CultureInfo.InvariantCulture);
}

sealed record SourceFlag(Place Place, bool Value) : SourceNode(Place);

/// <summary>Stands for something that isn't there.</summary>
sealed record SourceNothing(Place Place) : SourceNode(Place);
