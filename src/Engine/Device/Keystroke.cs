namespace Vorsk.Engine;

/// <summary>A text that was typed, or a key that went down or repeats.</summary>
/// <param name="IsCommand">Control was held with it, or Command.</param>
public readonly record struct Keystroke(Key Key, string Text, bool IsCommand);
