using System.Numerics;

namespace Vorsk.Client;

/// <summary>The keyboard's part of the controls. Keys go by position and press the same buttons as fingers do.</summary>
sealed class BattleKeys(BattleInputManager hands, SkillFinger skill)
{
    /// <summary>The finger that presses buttons for the keys.</summary>
    public const int Finger = -1;

    static readonly (Key Key, ButtonType Button, int Place)[] Presses =
    [
        (Key.J, ButtonType.ATTACK, 0),
        (Key.Space, ButtonType.DODGE, 0),
        (Key.Digit1, ButtonType.SKILL, 0),
        (Key.Digit2, ButtonType.SKILL, 1),
        (Key.Digit3, ButtonType.SKILL, 2),
        (Key.Digit4, ButtonType.SKILL, BattleInputManager.ULTI_BUTTON_INDEX),
        (Key.Q, ButtonType.SWITCH_HERO, 0),
        (Key.E, ButtonType.SWITCH_HERO, 1),
        (Key.Tab, ButtonType.AUTO_PLAY, 0),
        (Key.Escape, ButtonType.SETTING, 0),
    ];

    static readonly (Key Letter, Key Arrow, Vector2 Way)[] Ways =
    [
        (Key.W, Key.Up, Vector2.UnitY), (Key.S, Key.Down, -Vector2.UnitY), (Key.A, Key.Left, -Vector2.UnitX),
        (Key.D, Key.Right, Vector2.UnitX),
    ];

    /// <summary>What the player's keyboard calls the keys for a kind of controls.</summary>
    public static IEnumerable<string> NamesOf(BattleUIType controls) => (controls switch
    {
        BattleUIType.Joystick => [Key.W, Key.A, Key.S, Key.D],
        BattleUIType.Attack => KeysOf(ButtonType.ATTACK),
        BattleUIType.Dodge or BattleUIType.DodgeButton or BattleUIType.DodgeSwipe => KeysOf(ButtonType.DODGE),
        BattleUIType.SkillsNormal => KeysOf(ButtonType.SKILL).SkipLast(1),
        BattleUIType.SkillsUltimate => KeysOf(ButtonType.SKILL).TakeLast(1),
        BattleUIType.CharacterSwitches => KeysOf(ButtonType.SWITCH_HERO),
        BattleUIType.AutoPlay => KeysOf(ButtonType.AUTO_PLAY),
        _ => [],
    }).Select(BattleInputManager.Input.NameOf);

    /// <summary>Where the keys steer: a unit vector, or zero.</summary>
    public static Vector2 Direction
    {
        get
        {
            var way = Vector2.Zero;
            foreach (var (letter, arrow, step) in Ways)
                if (Steers(letter) || Steers(arrow)) way += step;
            return way == default ? default : Vector2.Normalize(way);
        }
    }

    public static bool HoldsSkill(int place) => BattleInputManager.Input.KeyHeld(KeysOf(ButtonType.SKILL).ElementAt(place));

    public void Frame()
    {
        foreach (var (key, type, place) in Presses)
        {
            var button = Find(type, place);
            bool isDown = BattleInputManager.Input.KeyDown(key);
            if (isDown && !TakesBack(key)) Press(type, button);
            if (isDown && type is not (ButtonType.AUTO_PLAY or ButtonType.SETTING)) hands.ShowsKeys = true;
            button?.HeldByKey = BattleInputManager.Input.KeyHeld(key);
            button?.ShownKey = hands.ShowsKeys ? key : null;
        }
    }

    public void LetGo()
    {
        foreach (var button in hands.Buttons) button.HeldByKey = false;
    }

    /// <summary>Escape means first what lies over the battle, and then a skill that is aimed.</summary>
    bool TakesBack(Key key)
    {
        if (key != Key.Escape) return false;
        if (CoreUI.Instance is { IsAsking: true }) return true;
        if (!skill.IsAiming) return false;
        skill.Cancel();
        return true;
    }

    /// <summary>Also one that has come up again within the frame.</summary>
    static bool Steers(Key key) => BattleInputManager.Input.KeyHeld(key) || BattleInputManager.Input.KeyDown(key);

    void Press(ButtonType type, BattleInputButton? button)
    {
        // Upright there are no buttons for these two, and keys that steer tell where to dodge.
        if (type == ButtonType.ATTACK) hands.AttackButtonDown();
        else if (type == ButtonType.DODGE) hands.DodgeButtonDown(way: Direction);
        else button?.Press(Finger);
    }

    /// <summary>Skills know their place; heroes on the bench have it by the order of their buttons.</summary>
    BattleInputButton? Find(ButtonType type, int place)
    {
        foreach (var button in hands.Buttons)
        {
            if (button.Type != type) continue;
            if (type == ButtonType.SKILL ? button.ButtonIndex == place : place-- == 0) return button;
        }
        return null;
    }

    static IEnumerable<Key> KeysOf(ButtonType type) =>
        Presses.Where(press => press.Button == type).Select(static press => press.Key);
}
