using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Vorsk.Client;

public static partial class GameUtilities
{
    const float Kilobyte = 1024, Megabyte = 1024 * 1024;

    /// <summary>The size of a download in the unit that suits it: 1.50 MB.</summary>
    public static string GetSizeText(ulong bytes) => bytes switch
    {
        >= (ulong)Megabyte => string.Create(LocalizationManager.NumberForm, $"{bytes / Megabyte:0.00} MB"),
        >= (ulong)Kilobyte => string.Create(LocalizationManager.NumberForm, $"{bytes / Kilobyte:0.00} KB"),
        _ => $"{bytes} Bytes",
    };

    /// <summary>A vector as files and messages carry it.</summary>
    public static Dictionary<string, object?> Serialize(Vector2 vector) =>
        new() { ["v2"] = new List<object?> { vector.X, vector.Y } };

    /// <summary>Reads the form of <see cref="Serialize"/>; without a vector it is (0, 0).</summary>
    public static Vector2 DeserializeV2(IReadOnlyDictionary<string, object?> table) =>
        table.GetValueOrDefault("v2") is IReadOnlyList<object?> { Count: 2 } numbers
            ? new(ToSingle(numbers[0]), ToSingle(numbers[1]))
            : default;

    public static void KillFlow(Flow? flow) => flow?.Kill();

    public static bool IsEmpty<T>([NotNullWhen(false)] IReadOnlyCollection<T>? collection) => collection is null or { Count: 0 };

    public static void InvokeEvent(VoidFuncWithParam? callback, object[] param) => callback?.Invoke(param);

    public static void InvokeEvent(VoidFunc? callback) => callback?.Invoke();

    static float ToSingle(object? number) => System.Convert.ToSingle(number, CultureInfo.InvariantCulture);
}
