namespace Core;

/// <summary>What the game can do to its window.</summary>
/// <param name="Close">Ends the program.</param>
public sealed record WindowControl(Action Close, Action Minimise);
