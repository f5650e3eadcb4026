using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A line that players type into, with an input method if their language needs one.</summary>
public sealed class TextField : Control, IPointerClick
{
    /// <summary>Somebody may have copied a whole book.</summary>
    const int LongestPaste = 1000;

    string text = "";
    string composition = "";
    int caret;
    bool isMarked;

    public event Action<string>? Changed;

    /// <summary>The player has left the field or pressed Enter.</summary>
    public event Action<string>? Finished;

    public string Text
    {
        get => text;
        set => SetText(value, value.Length);
    }

    /// <summary>Characters that fit in; 0 for any number.</summary>
    public int MaxLength { get; set; }

    /// <summary>Shows dots in place of what is typed.</summary>
    public bool Hidden { get; set; }

    /// <summary>Shows the text. It is moved so that the caret stays in sight.</summary>
    [Child("Text", Optional = true)]
    public Label? Label { get; set; }

    /// <summary>Seen while there is no text.</summary>
    [Child(Optional = true)]
    public SceneObject? Placeholder { get; set; }

    /// <summary>Seen while the player types into the field.</summary>
    [Child(Optional = true)]
    public SceneObject? FocusMark { get; set; }

    /// <summary>Enter presses it.</summary>
    public Button? Submit { get; set; }

    public Color CaretColor { get; set; } = Color.White;

    [NotAuthored]
    public bool Focused
    {
        get => Interface.Pointers.Focus == this;
        set
        {
            if (value != Focused) Interface.Pointers.Focus = value ? this : null;
        }
    }

    /// <summary>Marks the whole text of a focused field, so that what is typed next takes its place.</summary>
    public void Mark()
    {
        isMarked = text.Length > 0;
        Show();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!MayAct) return;
        Focused = true;
        if (Label.Alive()) MoveCaret(Label.IndexAt(Label.Rect.FromScreen(e.Position)));
    }

    internal void FocusChanged(bool focused)
    {
        // A word that was still being composed stays as it stood there.
        isMarked = false;
        Insert(composition);
        if (!focused) Interface.Input.TextArea = null;
        if (!focused) Finished?.Invoke(text);
    }

    protected override void Created()
    {
        base.Created();
        if (Label is not null) Label.Style = Label.Style with { Tags = false, Fit = TextFit.None };
        Show();
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        Focused = false;
    }

    protected override void Update()
    {
        base.Update();
        if (!Focused) return;
        var input = Interface.Input;
        foreach (var (key, typed, isCommand) in input.Typed)
        {
            if (typed.Length > 0) Insert(typed);
            else
            {
                if (isCommand) Obey(input.NameOf(key));
                Use(key);
            }
            if (!Focused) return;
        }
        // The window was left in the midst of a word.
        if (input.WasLetGo && composition.Length > 0) Insert(composition);
        if (input.Composition != composition)
        {
            if (isMarked) SetText("", 0);
            composition = input.Composition;
            Show();
        }
        input.TextArea = TypingArea();
        BlinkCaret();
    }

    /// <param name="letter">Pressed together with Ctrl.</param>
    void Obey(string letter)
    {
        if (letter == "A") Mark();
        else if (letter == "V") Paste(Interface.Input.Copied() ?? "");
        else if (letter is "C" or "X" && isMarked && !Hidden)
        {
            Interface.Input.Copy(text);
            if (letter == "X") SetText("", 0);
        }
    }

    /// <summary>Leaves out what nobody can type, as line breaks.</summary>
    void Paste(string copied)
    {
        string typed = string.Concat(copied.EnumerateRunes().Where(static letter => !Rune.IsControl(letter)).Take(LongestPaste));
        if (typed.Length > 0) Insert(typed);
    }

    void Use(Key key)
    {
        if (isMarked && key is (Key.Backspace or Key.Delete)) SetText("", 0);
        else if (key == Key.Backspace && caret > 0) Remove(IsThai(text[caret - 1]) ? caret - 1 : Previous(caret), caret);
        else if (key == Key.Delete && caret < text.Length) Remove(caret, Next(caret));
        else if (key == Key.Left) MoveCaret(Previous(caret));
        else if (key == Key.Right) MoveCaret(Next(caret));
        else if (key == Key.Home) MoveCaret(0);
        else if (key == Key.End) MoveCaret(text.Length);
        // Whoever still holds it from before wants nothing here.
        else if (key == Key.Enter && Interface.Input.KeyDown(key)) Finish();
    }

    /// <summary>Its vowels and tones are typed one by one above their letter, and are taken back so.</summary>
    static bool IsThai(char letter) => letter is >= '\u0e00' and <= '\u0e7f';

    void Finish()
    {
        Focused = false;
        if (Submit.Alive()) Submit.Click();
    }

    /// <summary>From the caret on, as input methods show there what they offer.</summary>
    SKRectI TypingArea()
    {
        var area = Placement.PixelsOf(Rect);
        if (!Label.Alive()) return area;
        var caretPlace = Label.Rect.ToScreen(new(Label.Rect.Rect.X + Label.CaretAt(caret), 0));
        return area with { Left = Math.Clamp((int)caretPlace.X, area.Left, area.Right) };
    }

    /// <summary>It takes the place of what was being composed.</summary>
    void Insert(string typed)
    {
        composition = "";
        if (isMarked) (text, caret) = ("", 0);
        int room = MaxLength > 0 ? MaxLength - text.Length : int.MaxValue, length = 0;
        while (length < typed.Length && Next(typed, length) <= room) length = Next(typed, length);
        typed = typed[..length];
        SetText(text.Insert(caret, typed), caret + typed.Length);
    }

    void Remove(int from, int to) => SetText(text.Remove(from, to - from), from);

    void SetText(string value, int newCaret)
    {
        bool changed = value != text;
        (text, caret, isMarked) = (value, newCaret, false);
        Show();
        if (changed) Changed?.Invoke(text);
    }

    void MoveCaret(int to)
    {
        (caret, isMarked) = (to, false);
        Show();
    }

    /// <summary>What a player sees as one character may be several in the text.</summary>
    static int Next(string text, int from) =>
        from < text.Length ? from + System.Globalization.StringInfo.GetNextTextElementLength(text, from) : from;

    int Next(int from) => Next(text, from);

    int Previous(int from)
    {
        int at = 0;
        while (Next(at) < from) at = Next(at);
        return from > 0 ? at : 0;
    }

    void Show()
    {
        if (Placeholder.Alive()) Placeholder.ActiveSelf = text.Length + composition.Length == 0;
        if (FocusMark.Alive()) FocusMark.ActiveSelf = Focused;
        if (!Label.Alive()) return;
        string shown = text.Insert(caret, composition);
        Label.Text = Hidden ? new string('\u2022', shown.Length) : shown;
        float at = Label.CaretAt(caret + composition.Length), room = Label.Rect.ParentRect?.Width ?? 0;
        Label.Rect.Shift = new Vector2(Math.Min(0, room - at - 8), 0);
        BlinkCaret();
    }

    void BlinkCaret()
    {
        if (!Label.Alive()) return;
        bool seen = Focused && Scene.Clock.UnscaledNow % 1 < 0.55;
        Label.Mark = isMarked ? CaretColor : null;
        Label.Caret = seen ? (caret + composition.Length, CaretColor) : null;
    }
}
