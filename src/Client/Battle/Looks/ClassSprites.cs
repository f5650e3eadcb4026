using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Pictures that there are in the colours of each class of fighters. Their names end with that of the class, as in "face-speed".
/// </summary>
static class ClassSprites
{
    static readonly string[] Classes = ["strength", "speed", "wisdom", "balanced"];

    public static string NameOf(string picture, ModelType type) => $"{picture}-{Classes[(int)type]}";

    public static Sprite? Find(string picture, ModelType type) => Interface.Current.Sprites.Find(NameOf(picture, type));
}
