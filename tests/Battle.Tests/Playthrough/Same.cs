using System.Text.Json;

namespace KelGameLogic.Tests;

/// <summary>Compares worlds and tells the first difference.</summary>
static class Same
{
    public static void Worlds(GameState expected, GameState actual)
    {
        Assert.Equal(expected.Tag, actual.Tag);
        Texts(GameStateDigest.Of(expected).Json, GameStateDigest.Of(actual).Json, $"Step {expected.Tag}");
    }

    public static void Texts(string expected, string actual, string name)
    {
        if (expected != actual) Assert.Fail($"{name} differs at {FirstDifference(expected, actual)}");
    }

    static string FirstDifference(string one, string other)
    {
        using JsonDocument first = JsonDocument.Parse(one), second = JsonDocument.Parse(other);
        return FirstDifference(first.RootElement, second.RootElement, "") ?? "the order of keys";
    }

    static string? FirstDifference(JsonElement one, JsonElement other, string path)
    {
        if (JsonElement.DeepEquals(one, other)) return null;
        if (one.ValueKind == JsonValueKind.Object && other.ValueKind == JsonValueKind.Object)
            foreach (var member in one.EnumerateObject())
                if (!other.TryGetProperty(member.Name, out var match)) return $"{path}.{member.Name}: {member.Value} or nothing";
                else if (FirstDifference(member.Value, match, $"{path}.{member.Name}") is { } found) return found;
        if (one.ValueKind == JsonValueKind.Array && other.ValueKind == JsonValueKind.Array)
            for (int i = 0; i < Math.Min(one.GetArrayLength(), other.GetArrayLength()); i++)
                if (FirstDifference(one[i], other[i], $"{path}[{i}]") is { } found) return found;
        return $"{path}: {one} or {other}";
    }
}
