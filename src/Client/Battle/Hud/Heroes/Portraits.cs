using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The portraits of fighters.</summary>
static class Portraits
{
    /// <summary>Null for one without a figure.</summary>
    public static Sprite? Find(UnitState unit)
    {
        string? figure = Scene.Current.Get<BattleActors>()?.LookOf(unit.Id).Figure?.Name;
        return figure == null ? null : Interface.Current.Sprites.Find($"portrait/{figure[(figure.LastIndexOf('/') + 1)..]}");
    }
}
