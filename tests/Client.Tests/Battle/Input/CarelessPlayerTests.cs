using System.Numerics;

namespace Vorsk.Client.Tests;

/// <summary>Somebody hits keys and screen at random, while frames falter and the window turns.</summary>
public sealed class CarelessPlayerTests : IDisposable
{
    const int Fingers = 3;
    static readonly Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.J, Key.Space, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4,
        Key.Q, Key.Tab, Key.Escape];
    readonly PlayedBattle battle = new();
    readonly Random random = new(5);
    readonly HashSet<Key> held = [];
    readonly HashSet<int> down = [];

    public void Dispose() => battle.Dispose();

    [Fact]
    public void WhateverIsPressedNothingStaysWhenAllIsLetGo()
    {
        for (int round = 0; round < 6; round++)
        {
            for (int i = 0; i < 200; i++)
            {
                if (random.Next(4) == 0) TurnOver(keys[random.Next(keys.Length)]);
                Touch(random.Next(Fingers));
                battle.Frames(1, random.Next(20) == 0 ? 0.3f : 1 / 30f);
            }
            LetGo();
            Interface.Current.Screen = new(Interface.Current.Screen.Y, Interface.Current.Screen.X);
            battle.Frames(45);
            Assert.Empty(battle.Errors);
            Assert.False(battle.Client.IsPaused || battle.Hands.IsMoving || battle.Hands.Orders.IsMovingByHand);
            Assert.DoesNotContain(battle.Hands.Buttons, button => button.Held || button.Type == ButtonType.CANCEL);
            Assert.True(MapSingleton.Instance!.ModelContainer.Find("Aim") is not { } aim
                || aim.Children.All(mark => !mark.ActiveSelf));
        }
    }

    void TurnOver(Key key)
    {
        if (held.Remove(key)) battle.Input.ReleaseKey(key);
        else if (held.Add(key)) battle.Input.PressKey(key);
    }

    void Touch(int finger)
    {
        var buttons = battle.Hands.Buttons;
        var at = buttons.Count > 0 && random.Next(2) == 0 ? buttons[random.Next(buttons.Count)].Rect.ScreenCentre()
            : battle.FromMiddle(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
        if (random.Next(6) > 0) battle.Input.Move(finger, at);
        else if (down.Remove(finger)) battle.Input.Release(finger, at);
        else if (down.Add(finger)) battle.Input.Press(finger, at);
    }

    void LetGo()
    {
        foreach (var key in held) battle.Input.ReleaseKey(key);
        foreach (int finger in down) battle.Input.Release(finger, Vector2.One);
        held.Clear();
        down.Clear();
        battle.Frames(1);
        if (Scene.Current.Get<BattleHud>()!.SettingMenu.IsOpen) battle.Tap(Key.Escape);
    }
}
