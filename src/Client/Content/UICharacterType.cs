namespace Vorsk.Client;

/// <summary>The class of a hero.</summary>
public enum CharacterType { Strength = 1, Agility, Wisdom, Balanced }

/// <summary>The colours that stand for a class of heroes.</summary>
[Authored]
public sealed class UICharacterType
{
    public CharacterType Type { get; set; }
    public Color Container { get; set; }
    public Color Frame { get; set; }
}

/// <summary>The colours of all classes, in the order of their types.</summary>
public sealed class CharacterCode : Asset
{
    public List<UICharacterType> Codes { get; set; } = [];
}
