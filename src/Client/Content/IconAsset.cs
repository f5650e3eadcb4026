namespace Vorsk.Client;

/// <summary>A sprite under the name by which the game's data ask for it, as in "skill_10121".</summary>
[Authored("Icon")]
public sealed class IconAsset : Asset
{
    public Sprite? Sprite { get; set; }
}
