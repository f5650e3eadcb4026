using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Gives an image the colours of a hero's class.</summary>
[Needs(typeof(Image))]
public sealed class ClassTile : InterfaceComponent
{
    static readonly string[] Sprites = ["skill-strength", "skill-speed", "skill-wisdom", "skill-balanced"];

    public void Show(ModelType type) => Get<Image>()!.Sprite = Interface.Sprites.Find(Sprites[(int)type]);
}
