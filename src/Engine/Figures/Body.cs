using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// The measures and cloth of the body that most figures share. A figure without a head brings its own in its parts.
/// </summary>
[Authored]
public sealed class Body
{
    public float Girth { get; set; } = 1;
    public float Tall { get; set; } = 1;
    public float Head { get; set; } = 1;
    public float Leg { get; set; } = 1;
    public float Arm { get; set; } = 1;
    /// <summary>How high a figure without legs floats.</summary>
    public float Float { get; set; }
    /// <summary>Moves the arms outwards, up and forward.</summary>
    public Vector3 Shoulder { get; set; }

    public bool Torso { get; set; } = true;
    public bool Legs { get; set; } = true;
    public bool Arms { get; set; } = true;
    public bool Eyes { get; set; } = true;

    public Color Skin { get; set; }
    public Color Main { get; set; }
    /// <summary>Legs.</summary>
    public Color Sub { get; set; }
    public Color Boot { get; set; }
    /// <summary>Arms; the main colour if left out.</summary>
    public Color? Sleeve { get; set; }
    /// <summary>The colour of the skin if left out.</summary>
    public Color? Hand { get; set; }

    static readonly Color Ink = Color.Parse("#2A2140");

    float HipHeight => 0.10f + 0.26f * Leg;
    float TorsoHeight => 0.52f * Tall;
    float ArmLength => 0.36f * Arm;
    float HeadRadius => 0.345f * Head;
    float Bulk => MathF.Sqrt(Girth);

    /// <summary>Where a joint sits on its parent.</summary>
    public Vector3 Place(Joint joint)
    {
        var arm = new Vector3(0.27f * Girth + 0.02f, TorsoHeight - 0.10f, 0) + Shoulder;
        return joint switch
        {
            Joint.Hips => new(0, HipHeight + Float, 0),
            Joint.LegL => new(-0.15f * Girth, 0, 0),
            Joint.LegR => new(0.15f * Girth, 0, 0),
            Joint.Head => new(0, TorsoHeight - 0.02f, 0),
            Joint.Back => new(0, TorsoHeight * 0.6f, -0.22f * Girth),
            Joint.ArmL => arm with { X = -arm.X },
            Joint.ArmR => arm,
            Joint.HandL or Joint.HandR => new(0, -ArmLength, 0),
            _ => default,
        };
    }

    internal IEnumerable<Part> Parts()
    {
        if (Legs)
        {
            yield return Rod(Joint.LegL, Sub, 0.095f * Bulk, HipHeight + 0.02f, 0.04f);
            yield return Boots();
        }
        if (Torso) yield return Trunk();
        if (Arms)
        {
            yield return Rod(Joint.ArmL, Sleeve ?? Main, 0.085f * Bulk, ArmLength + 0.06f, 0.06f);
            yield return Ball(Joint.HandL, Hand ?? Skin, new(0.10f * Bulk), default);
        }
        if (Head == 0) yield break;
        yield return Ball(Joint.Head, Skin, HeadRadius * new Vector3(1, 0.96f, 0.95f), new(0, HeadRadius * 0.86f, 0));
        if (Eyes) yield return Eye();
    }

    /// <summary>A leg or an arm hangs down from its joint; both sides get one.</summary>
    static RodPart Rod(Joint on, Color color, float radius, float length, float above) => new()
    {
        On = on,
        Mirror = true,
        Color = color,
        Radius = radius,
        Length = length,
        At = new(0, above - length / 2, 0),
    };

    static BallPart Ball(Joint on, Color color, Vector3 radius, Vector3 at) => new()
    {
        On = on,
        Mirror = on != Joint.Head,
        Color = color,
        Radius = radius,
        At = at,
    };

    BoxPart Boots() => new()
    {
        On = Joint.LegL,
        Mirror = true,
        Color = Boot,
        Size = new(0.19f * Bulk, 0.14f, 0.28f),
        Round = 0.065f,
        At = new(0, 0.07f - HipHeight, 0.05f),
    };

    TubPart Trunk() => new()
    {
        Color = Main,
        Foot = 0.29f * Girth,
        Top = 0.225f * Girth,
        Height = TorsoHeight + 0.04f,
        Rim = 0.13f,
        At = new(0, TorsoHeight / 2 - 0.02f, 0),
        Stretch = new(1, 1, 0.86f),
    };

    BallPart Eye() => new()
    {
        On = Joint.Head,
        Mirror = true,
        Color = Ink,
        Line = false,
        Radius = new(0.042f, 0.066f, 0.03f),
        At = new(0.125f * Head, HeadRadius * 0.84f, HeadRadius * 0.90f),
    };
}
