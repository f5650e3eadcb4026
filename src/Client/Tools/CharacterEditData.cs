namespace Vorsk.Client;

/// <summary>Names the hero whom the gallery shows.</summary>
public sealed class CharacterEditData : Component
{
    public int ID { get; set; }

    protected override void Started() => CoreUI.Show<CharacterEditUI>(page => page.Hero = ID);
}
