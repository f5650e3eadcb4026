namespace Vorsk.Client;

/// <summary>A sprite under the name by which the game's data ask for it, as in "skill_10121".</summary>
[Authored("Icon")]
public sealed class IconAsset : Asset
{
    public Sprite? Sprite { get; set; }

    /// <summary>
    /// The sign of a skill; null for one that has none. The other ways of a skill have its number with a digit behind it.
    /// </summary>
    public static Sprite? OfSkill(uint actionId) => Find($"skill_{actionId}") ?? Find($"skill_{actionId / 10}");

    static Sprite? Find(string name)
    {
        var templates = Scene.Current.Templates;
        return templates.Find(name) == null ? null : templates.Load<IconAsset>(name).Sprite;
    }
}
