using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Gives an image the colours of a hero's class.</summary>
[Needs(typeof(Image))]
public sealed class ClassTile : InterfaceComponent
{
    public void Show(ModelType type) => Get<Image>()!.Sprite = ClassSprites.Find("skill", type);
}
