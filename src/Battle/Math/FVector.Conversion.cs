using System.Globalization;

namespace KelGameLogic;

public readonly partial struct FVector
{
    /// <summary>Reads the form of <see cref="ToDictionary"/>; a missing component is 0.</summary>
    public FVector(IReadOnlyDictionary<string, object?> map) : this(Component(map, "x"), Component(map, "y")) { }

    public float XFloat => x.ToFloat();
    public float YFloat => y.ToFloat();

    public static FVector FromFloat(float x, float y) => new(FInt.FromFloat(x), FInt.FromFloat(y));

    /// <summary>The raw components under "x" and "y", as commands and dumps carry them.</summary>
    public Dictionary<string, object?> ToDictionary() => new() { ["x"] = x.RawValue, ["y"] = y.RawValue };

    /// <summary>Both components in decimals: 1.5,-2.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{XFloat},{YFloat}");

    static FInt Component(IReadOnlyDictionary<string, object?> map, string key) =>
        map.TryGetValue(key, out object? raw) ? FInt.FromRaw(Convert.ToInt64(raw, CultureInfo.InvariantCulture)) : FInt.Zero;
}
