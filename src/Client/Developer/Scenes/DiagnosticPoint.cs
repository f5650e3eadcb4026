namespace Vorsk.Client;

/// <summary>Something in a diagnostic scene that the mouse can move.</summary>
public sealed class DiagnosticPoint : Component;
