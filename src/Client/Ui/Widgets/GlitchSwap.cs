namespace Vorsk.Client;

/// <summary>Covers a figure with the colour of a disturbed picture, or uncovers it.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Figure))]
public sealed class GlitchSwap_Child : Component
{
    (Color Color, float Strength) other;

    /// <summary>Whether the figure is covered.</summary>
    public bool Glitched { get; private set; }

    /// <param name="material">A colour; its alpha tells how much of the figure it covers.</param>
    public void GlitchSwap_Child_SetGlitchMaterial(Color material) => other = (material with { A = 1 }, material.A);

    public void GlitchON_Child()
    {
        if (!Glitched) SwapMaterials_Child();
    }

    public void GlitchOFF_Child()
    {
        if (Glitched) SwapMaterials_Child();
    }

    public void SwapMaterials_Child()
    {
        var figure = Get<Figure>()!;
        var present = (figure.HighlightColor, figure.Highlight);
        (figure.HighlightColor, figure.Highlight) = other;
        (other, Glitched) = (present, !Glitched);
    }
}

/// <summary>Does the same to all figures below it. Clips and buttons call it.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class GlitchSwap_Master : Component
{
    readonly List<GlitchSwap_Child> swapObjects = [];

    public Color GlitchedMaterial { get; set; } = Color.White;

    public void GlitchON_Master() => swapObjects.ForEach(static child => child.GlitchON_Child());
    public void GlitchOFF_Master() => swapObjects.ForEach(static child => child.GlitchOFF_Child());
    public void SwapMaterials_Master() => swapObjects.ForEach(static child => child.SwapMaterials_Child());

    protected override void Started()
    {
        Object.GetAll(swapObjects);
        foreach (var child in swapObjects) child.GlitchSwap_Child_SetGlitchMaterial(GlitchedMaterial);
    }
}
