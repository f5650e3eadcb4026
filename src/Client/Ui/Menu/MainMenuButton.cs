namespace Vorsk.Client;

/// <summary>Marks a button of the main menu's bar.</summary>
public sealed class MainMenuButton : Component;
