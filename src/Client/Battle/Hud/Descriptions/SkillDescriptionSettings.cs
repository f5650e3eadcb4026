using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The colour of one kind of value in the descriptions of skills.</summary>
[Authored("SkillDescriptionColor")]
public sealed class SkillDescriptionColor
{
    public DescriptionVariableType Of { get; set; }
    public Color Color { get; set; }
}

/// <summary>The colours of the values in the descriptions of skills.</summary>
[Authored("SkillDescriptionSettings")]
public sealed class SkillDescriptionSettings : Asset
{
    public List<SkillDescriptionColor> Colors { get; set; } = [];

    public Color GetColor(DescriptionVariableType type) => Colors.Find(color => color.Of == type)?.Color ?? Color.Black;
}
