using System.Numerics;

namespace Vorsk.Engine.Tests;

public sealed class Lamp : Component
{
    public Color Light { get; set; }
    public float Power { get; set; } = 1;
    public Vector2 Reach { get; set; }
    public event Action? Burnt;
    public event Action<int>? Flickered;

    public void Burn() => Burnt?.Invoke();
    public void Flicker(int times) => Flickered?.Invoke(times);
}

[Needs(typeof(Lamp))]
public sealed class House : Component
{
    [Child] readonly Lamp? porch = null;

    public Lamp? Porch => porch;
    public SceneObject? Door { get; set; }
    public List<Route> Routes { get; set; } = [];
    public Weather? Weather { get; set; }
    public Template? Guest { get; set; }
    public List<string> Calls { get; } = [];

    public void OnBurnt() => Calls.Add("burnt");
    public void OnFlicker(int times) => Calls.Add($"flicker {times}");
    public void OnKnock(string who = "nobody") => Calls.Add($"knock {who}");
}

[Authored]
public class Route
{
    public string To { get; set; } = "";
    public Lamp? Guide { get; set; }
}

public sealed class DarkRoute : Route
{
    public int[] Steps { get; set; } = [];
}

public sealed class Weather : Asset
{
    public DayOfWeek Day { get; set; }
    public Weather? Next { get; set; }
}
