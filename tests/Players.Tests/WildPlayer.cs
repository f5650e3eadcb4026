using System.Numerics;
using endpoint;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Players.Tests;

/// <summary>Presses anything anywhere, fights whenever he can, and pulls at the window all the while.</summary>
sealed class WildPlayer(PlayedGame game, int seed)
{
    const int SmallestSide = 150, LargestSide = 500;

    /// <summary>From one battle to the next.</summary>
    const int FewDeeds = 20;

    const long Energy = 1500001;

    static readonly Key[] keys =
        [Key.W, Key.A, Key.S, Key.D, Key.J, Key.Q, Key.Space, Key.Tab, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4];

    readonly Random random = new(seed);

    public void Begin()
    {
        game.ComeHome();
        AutoPlayChoice.IsOn = true;
        game.Ask(new DebugAddDiamond());
        game.Ask(new DebugUnlockMission(StoryPlayer.Main));
        game.Ask(new DebugAddItem([(Energy, 900)]));
        game.IsSeen = true;
    }

    public void Act()
    {
        if (game.IsAt<GameScreen>() && game.Box is null && random.Next(FewDeeds) == 0) Fight();
        else DoAnything();
        game.Frames(random.Next(1, 6));
    }

    void Fight()
    {
        game.Prepare(StoryPlayer.Main);
        game.Press("StoryPrepUI/StartButton");
        game.Until(() => ClientManager.Instance is { ClientTag: > 30 } || game.Box is not null, "a battle");
    }

    void DoAnything()
    {
        switch (random.Next(20))
        {
            case 0:
                game.Resize(random.Next(SmallestSide, LargestSide), random.Next(SmallestSide, LargestSide));
                break;
            case 1:
                game.Turn();
                break;
            case 2:
                game.PressBack();
                break;
            case 3:
                game.Tap(Anywhere());
                break;
            case 4:
                Drag();
                break;
            case 5:
                Press(keys[random.Next(keys.Length)]);
                break;
            default:
                if (game.Pressable() is { Count: > 0 } seen) game.Tap(seen[random.Next(seen.Count)].Rect.ScreenCentre());
                break;
        }
    }

    Vector2 Anywhere() => Interface.Current.Screen * new Vector2(random.NextSingle(), random.NextSingle());

    void Drag()
    {
        game.Input.Press(0, Anywhere());
        for (int i = 0; i < 3; i++)
        {
            game.Frames(1);
            game.Input.Move(0, Anywhere());
        }
        game.Frames(1);
        game.Input.Release(0, Anywhere());
    }

    void Press(Key key)
    {
        game.Input.PressKey(key);
        game.Frames(random.Next(1, 10));
        game.Input.ReleaseKey(key);
    }
}
