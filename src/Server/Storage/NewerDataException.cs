namespace Vorsk.Server;

/// <summary>A newer version of the game has written the players' file.</summary>
public sealed class NewerDataException()
    : IOException("A newer version of Vorsk has kept the players' file. Start that one, or update this one.");
