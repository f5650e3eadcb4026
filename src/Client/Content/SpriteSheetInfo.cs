namespace Vorsk.Client;

/// <summary>Names a sprite.</summary>
public readonly record struct SpriteSheetInfo(string SpriteSheetName, string SpriteName);
