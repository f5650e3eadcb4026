namespace Vorsk.Client;

/// <summary>The class of a hero.</summary>
public enum CharacterType { Strength = 1, Agility, Wisdom, Balanced }

/// <summary>The colours that stand for a class of heroes.</summary>
public sealed record UICharacterType(CharacterType Type, Color Container, Color Frame);
