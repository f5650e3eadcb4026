using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Writes the names of the players over their heroes on the field.</summary>
public sealed class HeroNames : InterfaceComponent, IBattleView
{
    /// <summary>Over the health bar, in units of the design.</summary>
    const float Rise = 38;

    readonly Dictionary<uint, Label> labels = [];
    UnitHealthBars bars = null!;
    BattleRoomInfoData room = new();

    public Template NameTag { get; set; } = null!;
    public Color SelfColor { get; set; } = Color.White;
    public Color MateColor { get; set; } = Color.White;
    public Color FoeColor { get; set; } = Color.White;

    public void Begin(GameLogicFacade logic) => (room, bars) = (logic.Room, Scene.Get<UnitHealthBars>()!);

    public void OnFrame(GameState state, float fraction)
    {
        if (MapSingleton.Instance is not { } map) return;
        foreach (var player in state.Logic.Players)
            if (state.Find<PlayerState>(player.Id)?.SelectedHero(state) is { } hero) Follow(hero, map.GameplayCamera);
    }

    void Follow(HeroState hero, Camera camera)
    {
        if (!labels.TryGetValue(hero.PlayerId, out var label)) labels[hero.PlayerId] = label = Write(hero);
        var bar = bars.Find(hero.Id);
        label.Object.ActiveSelf = bar != null && label.Text.Length > 0;
        if (bar == null) return;
        // On whole pixels, so that a hero who stands and breathes leaves the picture as it is.
        float pixels = Get<Canvas>()!.Scale;
        var place = Rect.CalculateUIPos(bar.Transform.Position, camera) + new Vector2(0, Rise);
        label.Rect.AnchoredPosition = new(MathF.Round(place.X * pixels) / pixels, MathF.Round(place.Y * pixels) / pixels);
    }

    Label Write(HeroState hero)
    {
        var client = ClientManager.Instance!;
        var label = NameTag.Create(Object).Get<Label>()!;
        label.Text = room.FindPlayerById(hero.PlayerId)?.UserName ?? "";
        label.Color = hero.PlayerId == client.PlayerId ? SelfColor : hero.TeamId == client.TeamId ? MateColor : FoeColor;
        return label;
    }
}
