namespace Vorsk.Client;

/// <summary>The colours in which diagnostic scenes draw.</summary>
static class GuideColors
{
    public static readonly Color Red = Color.Parse("#FF5A4A"), Green = Color.Parse("#63E08A"), Blue = Color.Parse("#58B8FF"),
        Yellow = Color.Parse("#FFE08A");
}
