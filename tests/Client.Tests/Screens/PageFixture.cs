using AppStates;

namespace Vorsk.Client.Tests;

/// <summary>Somebody who looks at the game's pages and presses what he sees, while the test plays the server.</summary>
sealed class PageFixture : IDisposable
{
    readonly ClientFixture game = new();

    public PageFixture()
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        game.Scene.Templates.Create("CoreUI");
        DefaultCallback.Install();
    }

    public AnsweringServer Server { get; } = new();

    public Scene Scene => game.Scene;

    public bool CanTouch => game.Stage.Interface.Pointers.Enabled;

    /// <inheritdoc cref="ClientFixture.Reports"/>
    public IReadOnlyList<string> Reports => game.Reports;

    /// <inheritdoc cref="ClientFixture.Errors"/>
    public IReadOnlyList<string> Errors => game.Errors;

    public void Dispose() => game.Dispose();

    public void Wait(float seconds = 0.1f)
    {
        for (float passed = 0; passed < seconds; passed += 0.05f) game.Frame(0.05f);
    }

    /// <inheritdoc cref="ClientFixture.Until"/>
    public void Until(Func<bool> happened, float seconds = 0.05f) => game.Until(happened, seconds);

    public void Escape()
    {
        game.PressBack();
        Wait(0.3f);
    }

    /// <summary>Presses a key and waits a little.</summary>
    public void Type(Key key)
    {
        game.Input.PressKey(key);
        game.Input.ReleaseKey(key);
        Wait(0.3f);
    }

    /// <summary>Types into the field that has the focus.</summary>
    public void Type(string text)
    {
        game.Input.Type(text);
        Wait();
    }

    /// <summary>Opens home at a screen.</summary>
    public void ShowScreen<T>() where T : GameScreen
    {
        (MainUI.Instance ?? CoreUI.ShowPage<MainUI>()).Open(typeof(T).Name);
        Wait(0.3f);
    }

    /// <summary>Presses a control where it stands, and waits a little.</summary>
    /// <param name="index">Which of those that have this name.</param>
    public void Press(string name, int index = 0)
    {
        var place = Find<Control>(name, index).Rect.ScreenCentre();
        game.Input.Press(0, place);
        game.Frame(0.02f);
        game.Input.Release(0, place);
        Wait();
    }

    /// <summary>Drags from the middle of something and lets go.</summary>
    public void Drag(string name, System.Numerics.Vector2 by)
    {
        var place = Find<InterfaceComponent>(name).Rect.ScreenCentre();
        game.Input.Press(0, place);
        for (int i = 1; i <= 4; i++)
        {
            game.Frame(0.02f);
            game.Input.Move(0, place + by * i / 4);
        }
        game.Frame(0.02f);
        game.Input.Release(0, place + by);
        Wait();
    }

    /// <summary>Answers the box that is in front.</summary>
    /// <param name="button">Counted from the left.</param>
    public void Answer(int button)
    {
        Wait(0.3f);
        var buttons = new List<Button>();
        Box!.Object.GetAll(buttons);
        buttons[button].Click();
        Wait(0.3f);
    }

    /// <summary>The question or notice in front of everything; null if there is none.</summary>
    public MessageBoxOverlayPage? Box => CoreUI.Instance!.TopmostPage?.Get<MessageBoxOverlayPage>();

    /// <summary>What the box in front says below its title.</summary>
    public string? BoxText => Box?.Object.Find("Panel/Message")?.Get<Label>()!.Text;

    public string Text(string name, int index = 0) => Find<Label>(name, index).Text;

    public bool Sees(string name) => All<InterfaceComponent>(name).Count > 0;

    public bool CanPress(string name, int index = 0) => Find<Control>(name, index).Usable;

    T Find<T>(string name, int index = 0) where T : InterfaceComponent =>
        All<T>(name).ElementAtOrDefault(index) ?? throw new InvalidOperationException($"No {typeof(T).Name} is called '{name}' here.");

    /// <summary>All that is there to see under a name, in order.</summary>
    public List<T> All<T>(string name) where T : InterfaceComponent
    {
        var all = new List<T>();
        foreach (var root in Scene.Roots) root.GetAll(all);
        return [.. all.Where(part => part.Name == name && part.Running)];
    }
}
