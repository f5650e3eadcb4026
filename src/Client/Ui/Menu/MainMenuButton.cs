namespace Vorsk.Client;

/// <summary>Marks a button of the main menu's bar.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class MainMenuButton : Component;
