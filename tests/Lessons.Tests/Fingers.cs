using System.Numerics;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Game;

namespace Vorsk.Lessons.Tests;

/// <summary>
/// Plays the first battle on the screen itself: one finger steers, another one presses buttons, taps and swipes.
/// </summary>
sealed class Fingers(PlayedGame game, float reaction) : LessonPupil(game.Input, reaction)
{
    const int Left = 0, Right = 1;

    static readonly (Key Key, ButtonType Button, int Place)[] Buttons =
    [
        (Key.Digit4, ButtonType.SKILL, 3), (Key.Digit1, ButtonType.SKILL, 0), (Key.Q, ButtonType.SWITCH_HERO, -1),
        (Key.Tab, ButtonType.AUTO_PLAY, -1),
        (Key.Space, ButtonType.DODGE, -1), (Key.J, ButtonType.ATTACK, -1),
    ];

    static readonly (Key Key, Vector2 Way)[] Ways =
        [(Key.W, Vector2.UnitY), (Key.S, -Vector2.UnitY), (Key.A, -Vector2.UnitX), (Key.D, Vector2.UnitX)];

    readonly Queue<Vector2> swipe = [];
    HashSet<Key> before = [];
    Vector2? steering, pressing;
    int beats;
    bool isOnField, hasStruck;

    static Vector2 Screen => Interface.Current.Screen;

    protected override void Use(HashSet<Key> wanted)
    {
        // Blows into the air hold him up on his way to a foe.
        bool strikes = wanted.Contains(Key.J);
        if (strikes && !hasStruck) beats++;
        hasStruck = strikes;
        if (beats % 4 != 0 && Array.Exists(Ways, way => wanted.Contains(way.Key))) wanted.Remove(Key.J);
        if (pressing is { } last)
        {
            if (swipe.TryDequeue(out var next)) game.Input.Move(Right, (pressing = next).Value);
            else
            {
                game.Input.Release(Right, last);
                pressing = null;
            }
        }
        else if (Array.Find(Buttons,
            button => wanted.Contains(button.Key) && !before.Contains(button.Key)) is { Key: not Key.None } wish)
        {
            // He lifts the finger that steers first.
            if (steering is not null) wanted.Remove(wish.Key);
            else Press(wish.Button, wish.Place);
            if (steering is not null) wanted.ExceptWith(Ways.Select(static way => way.Key));
        }
        before = wanted;
        // Only one finger beside the buttons counts.
        Steer(pressing is not null && isOnField
            ? default : Ways.Where(way => wanted.Contains(way.Key)).Aggregate(Vector2.Zero, static (sum, way) => sum + way.Way));
    }

    void Steer(Vector2 way)
    {
        var rest = Screen * new Vector2(0.2f, 0.3f);
        if (way == default)
        {
            if (steering is { } last) game.Input.Release(Left, last);
            steering = null;
            return;
        }
        if (steering is null) game.Input.Press(Left, rest);
        else game.Input.Move(Left, rest + Vector2.Normalize(way) * Screen.Length() * 0.1f);
        steering = rest + way;
    }

    /// <summary>Upright there are no buttons for attack and dodge: there he taps and swipes on the field.</summary>
    void Press(ButtonType type, int place)
    {
        var buttons = new List<BattleInputButton>();
        game.Scene.GetAll(buttons);
        var button = buttons.Find(button => button.Type == type && (place < 0 || button.ButtonIndex == place));
        isOnField = button is null;
        pressing = button?.Rect.ScreenCentre() ?? Screen * new Vector2(0.6f, 0.6f);
        game.Input.Press(Right, pressing.Value);
        if (isOnField && type == ButtonType.DODGE)
            for (int i = 1; i <= 2; i++) swipe.Enqueue(pressing.Value + Screen.Length() * new Vector2(0.07f * i, 0));
    }
}
