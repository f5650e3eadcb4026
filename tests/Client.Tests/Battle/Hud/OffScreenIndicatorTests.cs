using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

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
    public void EachFoeWhoIsOutOfSightHasAMark()
    {
        using var battle = new PlayedBattle();
        battle.Hold(Key.S, 60);
        var marks = new List<OffScreenMark>();
        battle.Hands.Scene.GetAll(marks);
        var camera = MapSingleton.Instance!.GameplayCamera;
        int unseen = battle.Client.CurrentGameState!.Objects.ToArray().Count(item => item is CreepState { IsDead: false } foe
            && !OffScreenIndicator.IsSeen(camera.ToViewport(MapSingleton.Instance.GetWorldPos(foe.Position.OnGround(1)))));
        Assert.InRange(unseen, 2, 20);
        Assert.Equal(unseen, marks.Count);

        var actors = battle.Hands.Scene.Get<BattleActors>()!;
        foreach (var item in battle.Client.CurrentGameState.Objects)
        {
            if (item is not CreepState || actors.FindUnit(item.Id) is not { } foe) continue;
            foe.Look = foe.Look.With(null);
            foe.Look.HideFromOffScreenIndicator = true;
        }
        battle.Frames(2);
        marks.Clear();
        battle.Hands.Scene.GetAll(marks);
        Assert.Empty(marks);
    }
}
