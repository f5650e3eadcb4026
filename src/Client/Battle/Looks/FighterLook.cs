namespace Vorsk.Client;

/// <summary>How a hero or creep looks, and all that it does. Its file is named as that of its battle records.</summary>
[Authored("Fighter")]
public sealed class FighterLook : Asset
{
    /// <summary>The names of the heroes or creeps that look so, if there are several.</summary>
    public string[] Of { get; set; } = [];
    public FigureModel? Figure { get; set; }
    /// <summary>Its figure while it is turned into another fighter; the usual one if left out.</summary>
    public FigureModel? Changed { get; set; }

    /// <summary>
    /// The radius of the ring under the figure, in units of the figure. It is scaled until that is the unit's body.
    /// </summary>
    public float Ring { get; set; } = 0.62f;

    /// <summary>The colour of what it does: the marks of its blows, the traces of its weapon.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>A creep's health bar is seen all the time, not only once it was hurt.</summary>
    public bool Highlight { get; set; }

    /// <summary>No mark at the rim of the screen points to it.</summary>
    /// <remarks>Spare: for templates.</remarks>
    public bool HideFromOffScreenIndicator { get; set; }

    /// <summary>Behind its feet while it runs.</summary>
    public Template? Steps { get; set; }
    /// <summary>Where it comes into the battle, or back from the dead; what everybody has if left out.</summary>
    public Template? Arrival { get; set; }
    /// <summary>Where it fell, when it begins to dissolve.</summary>
    public Template? Remains { get; set; }
    /// <summary>The sound of its hits.</summary>
    public string HitSound { get; set; } = "";

    public List<SkillLook> Skills { get; set; } = [];

    /// <summary>The same fighter with another figure.</summary>
    internal FighterLook With(FigureModel? figure)
    {
        var other = (FighterLook)MemberwiseClone();
        other.Figure = figure ?? Figure;
        return other;
    }
}
