using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>
/// Anvil, Kite and Quill on the straw yard, whose straw posts don't strike back, played with fingers and keys at 30 frames a
/// second.
/// </summary>
sealed class PlayedBattle : IDisposable
{
    const uint StrawYard = 1189;
    readonly ClientFixture game = new();
    readonly Vector2 screen;

    /// <param name="mate">The hero of a second player, whom nobody plays. Each brings only one then.</param>
    /// <param name="isFar">Orders go to a server and back.</param>
    public PlayedBattle(int width = 1280, int height = 720, uint? mate = null, bool isFar = false)
    {
        screen = game.Stage.Interface.Screen = new(width, height);
        var data = BattleData.Load();
        var room = TrialRoom.Create(data, StrawYard, mate is null ? [101, 201, 301] : [101], autoPlay: false);
        if (mate is { } hero)
            room.PlayerInfoDataList.Add(new() { PlayerID = 2, HeroList = [TrialRoom.Raise(data, hero, level: 10)] });
        if (isFar) SingleInstances.Set(new WantedClient(CLIENT_MANAGER.LOCAL));
        game.Begin(room);
        for (int i = 0; i < 300 && ClientManager.Instance?.CurrentMissionState is not { IsLevelRunning: true }; i++) Frames(1);
    }

    public Input Input => game.Input;
    public IReadOnlyList<string> Errors => game.Errors;
    public ClientManager Client => ClientManager.Instance!;
    public BattleInputManager Hands => BattleInputManager.Instance!;
    public HeroState Hero => Client.CurrentSelectedHeroState!;
    public Vector2 Place => new(Hero.Position.End.x.ToFloat(), Hero.Position.End.y.ToFloat());
    public uint Action => (Hero.Running as ActionStateInstance)?.ActionId ?? 0;

    public void Turn(bool upright)
    {
        game.Stage.Interface.Screen = upright ? new(720, 1280) : new(1280, 720);
        Frames(2);
    }

    public void Frames(int count, float seconds = 1 / 30f)
    {
        for (int i = 0; i < count; i++) game.Frame(seconds);
    }

    public void Hold(Key key, int frames)
    {
        Input.PressKey(key);
        Frames(frames);
    }

    public void Release(Key key, int frames = 1)
    {
        Input.ReleaseKey(key);
        Frames(frames);
    }

    public void Tap(Key key, int frames = 1)
    {
        Hold(key, 1);
        Release(key, frames);
    }

    /// <summary>Drags the mouse along a path, a point each frame, and leaves it down there.</summary>
    public void Drag(params ReadOnlySpan<Vector2> path)
    {
        Input.Press(0, path[0]);
        Frames(1);
        foreach (var point in path[1..])
        {
            Input.Hover(point);
            Input.Move(0, point);
            Frames(1);
        }
    }

    public void Drop(Vector2 at, int frames = 1)
    {
        Input.Release(0, at);
        Frames(frames);
    }

    /// <summary>The middle of a button on the screen.</summary>
    public Vector2 Find(ButtonType type, int index = -1) =>
        Hands.Buttons.First(button => button.Type == type && button.ButtonIndex == index).Rect.ScreenCentre();

    /// <summary>A point of the screen by its distance from the middle, in parts of the height.</summary>
    public Vector2 FromMiddle(float right, float up) => screen / 2 + new Vector2(right, up) * screen.Y;

    public void Dispose() => game.Dispose();
}
