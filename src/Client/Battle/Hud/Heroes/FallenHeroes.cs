using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Where several play together, fallen heroes come back after a while. Until then a mark shows where each will stand.
/// </summary>
public sealed class FallenHeroes : InterfaceComponent, IBattleView
{
    static readonly Vector3 Height = new(0, 0.8f, 0);
    readonly Dictionary<uint, RespawnHeroObjectScript> marks = [];

    public Template Mark { get; set; } = null!;

    public void OnFrame(GameState state, float fraction)
    {
        if (!state.Logic.HasSeveralPlayers || MapSingleton.Instance is not { } map) return;
        foreach (var hero in state.Logic.Heroes)
            if (state.Find<HeroState>(hero.Id) is { } fallen) Show(fallen, state, map);
    }

    public void End()
    {
        foreach (var mark in marks.Values) mark.Object.ActiveSelf = false;
    }

    void Show(HeroState hero, GameState state, MapSingleton map)
    {
        bool isKnown = marks.TryGetValue(hero.Id, out var mark);
        if (hero.Running is not HeroContinueState waiting)
        {
            if (isKnown) mark!.Object.ActiveSelf = false;
            return;
        }
        if (!isKnown) marks[hero.Id] = mark = Mark.Create(Object).Get<RespawnHeroObjectScript>()!;
        mark!.Object.ActiveSelf = true;
        mark.SetHeroRespawn(hero, HeroWait.For(waiting, state).Seconds);
        mark.Rect.AnchoredPosition = map.GetUIPos(hero.Position.End.OnGround() + Height, Rect);
    }
}
