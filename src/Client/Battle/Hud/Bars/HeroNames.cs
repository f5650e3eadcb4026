using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Writes over the heroes on the field who plays them and, if the player wants so, how much health they have.</summary>
public sealed class HeroNames : InterfaceComponent, IBattleView
{
    /// <summary>Over the health bar, in units of the design.</summary>
    const float Rise = 38;

    readonly Dictionary<uint, HeroTag> tags = [];
    readonly List<(HeroTag Tag, UnitHealthBar Bar)> shown = [];
    UnitHealthBars bars = null!;
    BattleRoomInfoData room = new();

    public Template NameTag { get; set; } = null!;
    public Color SelfColor { get; set; } = Color.White;
    public Color MateColor { get; set; } = Color.White;
    public Color FoeColor { get; set; } = Color.White;

    public void Begin(GameLogicFacade logic) => (room, bars) = (logic.Room, Scene.Get<UnitHealthBars>()!);

    public void OnFrame(GameState state, float fraction)
    {
        shown.Clear();
        foreach (var player in state.Logic.Players)
            if (state.Find<PlayerState>(player.Id)?.SelectedHero(state) is { } hero) Follow(hero);
    }

    /// <summary>The camera still shakes and zooms after it has followed the hero; numbers would leave their bars then.</summary>
    protected override void LateUpdate()
    {
        if (MapSingleton.Instance is not { } map) return;
        foreach (var (tag, bar) in shown) Place(tag, bar, map.GameplayCamera);
    }

    void Follow(HeroState hero)
    {
        if (!tags.TryGetValue(hero.PlayerId, out var tag)) tags[hero.PlayerId] = tag = Write(hero);
        var bar = bars.Find(hero.Id);
        tag.Object.ActiveSelf = bar != null;
        if (bar == null) return;
        tag.ShowHp(hero);
        shown.Add((tag, bar));
    }

    void Place(HeroTag tag, UnitHealthBar bar, Camera camera)
    {
        // On whole pixels, so that a hero who stands and breathes leaves the picture as it is.
        float pixels = Get<Canvas>()!.Scale;
        var place = Rect.CalculateUIPos(bar.Transform.Position, camera) + new Vector2(0, Rise);
        ((RectTransform)tag.Transform).AnchoredPosition =
            new(MathF.Round(place.X * pixels) / pixels, MathF.Round(place.Y * pixels) / pixels);
    }

    HeroTag Write(HeroState hero)
    {
        var client = ClientManager.Instance!;
        var tag = NameTag.Create(Object).Get<HeroTag>()!;
        tag.ShowName(room.FindPlayerById(hero.PlayerId)?.UserName ?? "",
            hero.PlayerId == client.PlayerId ? SelfColor : hero.TeamId == client.TeamId ? MateColor : FoeColor);
        return tag;
    }
}
