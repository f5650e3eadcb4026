using System.Globalization;

namespace Vorsk.Client;

/// <summary>How the numbers of one kind look.</summary>
[Authored]
public sealed class DamageObject
{
    readonly Dictionary<uint, string> written = [];

    public DAMAGE_TYPE DamageType { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>Before and behind a number.</summary>
    public string Prefix { get; set; } = "";
    public string Suffix { get; set; } = "";
    public float Size { get; set; } = 0.5f;
    /// <summary>The size with which it begins, as a share of its own.</summary>
    public float PopScale { get; set; } = 0.6f;
    public float PopTime { get; set; } = 0.14f;
    /// <summary>How far up the screen it goes.</summary>
    public float Rise { get; set; } = 0.5f;
    public float LifeTime { get; set; } = 0.7f;

    /// <summary>The same damage comes again and again; its text is made once.</summary>
    internal string Write(uint amount) =>
        written.TryGetValue(amount, out string? text)
            ? text : written[amount] = string.Create(CultureInfo.InvariantCulture, $"{Prefix}{amount}{Suffix}");
}
