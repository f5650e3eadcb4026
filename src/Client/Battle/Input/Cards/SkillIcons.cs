namespace Vorsk.Client;

/// <summary>The icons of actions. Those of a fighter's own actions stand together.</summary>
public sealed class SkillIcons : Asset
{
    Dictionary<uint, string>? byAction;

    public List<SkillIcon> Icons { get; set; } = [];

    /// <param name="orElse">For an action that has no icon of its own.</param>
    public Sprite? Find(uint actionId, string orElse)
    {
        byAction ??= Icons.ToDictionary(icon => icon.Of, icon => icon.Icon);
        return Interface.Current.Sprites.Find(byAction.GetValueOrDefault(actionId, orElse));
    }
}

[Authored]
public sealed class SkillIcon
{
    /// <summary>The id of the action.</summary>
    public uint Of { get; set; }
    public string Icon { get; set; } = "";
}
