using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

[Collection("Battles")]
public sealed class OffScreenIndicatorTests
{
    const float MarkRadius = 56;

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2400, 1000)]
    [InlineData(1024, 768)]
    [InlineData(540, 960)]
    [InlineData(768, 1024)]
    public void MarksKeepOffTheButtons(int width, int height)
    {
        using var battle = new PlayedBattle(width, height);
        var indicator = battle.Hands.Scene.Get<OffScreenIndicator>()!;
        var buttons = battle.Hands.Buttons.Select(button => button.Rect).ToList();
        for (int degrees = 0; degrees < 360; degrees += 5)
        {
            var way = new Vector2(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));
            var place = indicator.OnFreeRim(indicator.Rect.FromScreen(battle.FromMiddle(0, 0) + way * height));
            foreach (var button in buttons)
            {
                var there = button.FromScreen(indicator.Rect.ToScreen(place));
                var nearest = Vector2.Clamp(there, button.Rect.Min, button.Rect.Max);
                Assert.True(Vector2.Distance(there, nearest) > MarkRadius, $"{degrees}° {button.Object.Name}");
            }
        }
    }

    [Fact]
    public void AMarkMakesWayForAFoeInSight()
    {
        using var battle = new PlayedBattle();
        var indicator = battle.Hands.Scene.Get<OffScreenIndicator>()!;
        var edge = indicator.Rect.FromScreen(battle.FromMiddle(0, 0) + new Vector2(-2000, 0));
        var usual = indicator.ClearOf([], edge);
        Assert.Equal(indicator.OnFreeRim(edge), usual);
        var moved = indicator.ClearOf([usual], edge);
        Assert.InRange(Vector2.Distance(usual, moved), 2 * MarkRadius, 8 * MarkRadius);
        Assert.Equal(moved, indicator.OnFreeRim(moved));
    }

    [Fact]
    public void AMarkStandsForAllWhoAreClose()
    {
        using var battle = new PlayedBattle();
        battle.Hold(Key.S, 60);
        var seen = new List<OffScreenMark>();
        battle.Hands.Scene.GetAll(seen);
        int unseen = 0;
        var (map, indicator) = (MapSingleton.Instance!, battle.Hands.Scene.Get<OffScreenIndicator>()!);
        foreach (var item in battle.Client.CurrentGameState!.Objects)
            if (item is CreepState { IsDead: false } foe
                && !indicator.IsSeen(map.GameplayCamera.ToViewport(map.GetWorldPos(foe.Position.OnGround(1)))))
                unseen++;
        Assert.True(unseen > seen.Count);
        Assert.Equal(unseen, seen.Sum(mark => mark.Units));
    }
}
