using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The portraits of fighters.</summary>
static class Portraits
{
    /// <summary>Null for one without a figure.</summary>
    public static Sprite? Find(UnitState unit)
    {
        var figure = Scene.Current.Get<BattleActors>()?.LookOf(unit.Id).Figure;
        return figure == null ? null : Find(figure);
    }

    /// <summary>Takes some time when it is asked for a figure for the first time.</summary>
    public static Sprite? Find(FigureModel figure) =>
        Interface.Current.Sprites.Find($"portrait/{figure.Name[(figure.Name.LastIndexOf('/') + 1)..]}");
}
