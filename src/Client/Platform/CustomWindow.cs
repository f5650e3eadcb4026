namespace tamrel;

/// <summary>A window for developers: a title, buttons, and a text below them.</summary>
public abstract class CustomWindow : GamePage
{
    [Child("Window/Panel/LogPanel/LogText")] readonly Label logText = null!;

    protected void Log(string text) => logText.Text = text;
}

/// <summary>Tries out what the game says to the platform.</summary>
public sealed class UlvaraDebugMenu : CustomWindow
{
    /// <summary>A value of every kind.</summary>
    static readonly Dictionary<string, object?> testValues = new()
    {
        ["sbyte"] = (sbyte)1,
        ["short"] = (short)2,
        ["int"] = 3,
        ["long"] = 4L,
        ["byte"] = (byte)5,
        ["ushort"] = (ushort)6,
        ["uint"] = 7u,
        ["ulong"] = 8ul,
        ["char"] = (char)9,
        ["float"] = 10.1f,
        ["double"] = (double)11.2f,
        ["decimal"] = 12.3m,
        ["bool"] = true,
        ["null"] = null,
        ["string"] = "This is a string",
        ["object"] = new object(),
    };

    public void OnMenu() => Ulvara.Instance.ShowMenu();

    public void OnTestTracking()
    {
        Ulvara.Instance.TrackEvent("event1", "TEST");
        Ulvara.Instance.TrackEvent("event2", "TEST", 123);
        Ulvara.Instance.TrackEvent("event3", "TEST", testValues);
        Log("event1, event2, event3");
    }
}

/// <summary>Stands for the platform's own menu.</summary>
public sealed class EditorUlvaraMenu : CustomWindow
{
    protected override void Enter(object? kept)
    {
        if (Ulvara.Instance.Bridge is UlvaraEditor told)
            Log($"guid {told.Guid}\n{told.VipStatus}\n{string.Join(", ", told.CustomUrlSchemes)}");
        Ulvara.Instance.SendMessage("handleMenuOpened", "{}");
    }

    protected override object? Leave()
    {
        Ulvara.Instance.SendMessage("handleMenuClosed", "{}");
        return null;
    }
}
