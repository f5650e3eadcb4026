using System.Numerics;

namespace Vorsk.Client.Tests;

/// <summary>Upright there are no buttons for attack and dodge, and the pad comes to the finger.</summary>
public sealed class UprightInputTests : IDisposable
{
    const uint Walk = 10112, Dodge = 10110, LongStrike = 10121;
    readonly PlayedBattle battle = new(720, 1280);

    public void Dispose() => battle.Dispose();

    [Fact]
    public void ThePadComesToTheFingerAndGoesHomeEvenIfThatLeavesDuringAPause()
    {
        var pad = battle.Hands.Object.Scene.Get<BattleInputDPad>()!;
        var (home, start) = (pad.Centre, battle.FromMiddle(0.1f, -0.1f));
        battle.Drag(start, start + new Vector2(30, 0), start + new Vector2(30, 0));
        battle.Frames(4);
        Assert.Equal(Walk, battle.Action);
        Assert.True(Vector2.Distance(start, pad.Centre) < 1);

        battle.Tap(Key.Escape, frames: 3);
        battle.Drop(start);
        battle.Tap(Key.Escape);
        battle.Frames(60);
        Assert.True(Vector2.Distance(home, pad.Centre) < 1);
    }

    [Theory]
    [InlineData(Key.Space, true)]
    [InlineData(Key.J, false)]
    public void TheKeysWorkWithoutTheButtons(Key key, bool dodges)
    {
        battle.Hold(key, 5);
        Assert.Equal(dodges, battle.Action == Dodge);
        Assert.NotEqual(0u, battle.Action);
    }

    [Fact]
    public void TheFirstSkillPulledStraightUpPassesTheCancelDiscInAWiderWindowToo()
    {
        Interface.Current.Screen = new(560, 960);
        battle.Frames(2);
        var button = battle.Find(ButtonType.SKILL, 0);
        battle.Drag(button, button + new Vector2(0, 50));
        var end = button with { Y = battle.Find(ButtonType.CANCEL, 0).Y };
        battle.Input.Move(0, end);
        battle.Frames(1);
        battle.Drop(end, 6);
        Assert.Equal(LongStrike, battle.Action);
    }
}
