namespace Vorsk.Engine;

/// <summary>Gives the scene a sky while it runs.</summary>
public sealed class SkyLight : Component
{
    Sky? former;

    public Sky? Sky { get; set; }

    protected override void Activated() => (former, Surroundings.Of(Scene).Sky) = (Surroundings.Of(Scene).Sky, Sky);
    protected override void Deactivated() => Surroundings.Of(Scene).Sky = former;
}
