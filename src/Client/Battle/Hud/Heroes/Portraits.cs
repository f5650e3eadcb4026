using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The portraits of units, as the interface shows them.</summary>
static class Portraits
{
    public static Sprite? Find(ModelMstData model) => Interface.Current.Sprites.Find($"portrait/{model.Name.ToLowerInvariant()}");
}
