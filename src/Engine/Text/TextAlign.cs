namespace Vorsk.Engine;

public enum TextAlign
{
    Left,
    Center,
    Right,
}
