namespace Vorsk.Client.Tests;

/// <summary>The back key on every page that the gallery shows.</summary>
public sealed class BackKeyTests : IDisposable
{
    /// <summary>What stays, and why.</summary>
    static readonly Dictionary<string, string> Staying = new()
    {
        ["BattleResultsMenuPage"] = "Nobody leaves his rewards by accident: a button says where to.",
        ["DebugOverlay"] = "Developers open and close it with F10.",
        ["DialogueController"] = "It is skipped, and covers the page until whoever plays it goes on.",
        ["LessonHintPage"] = "A lesson asks for something.",
        ["LoadingOverlay"] = "The game waits.",
        ["LoginBonusUI"] = "It shows first what can be taken today.",
        ["LogoMenuPage"] = "It goes by itself.",
        ["MainUI"] = "Home's screens change below its bars.",
        ["MPContPage"] = "It goes by itself; the key opens the battle's menu.",
        ["NameInputOverlayPage"] = "The player needs a name.",
        ["SPContPage"] = "The battle waits for an answer, which may cost diamonds.",
        ["SwitchOrientationMenuPage"] = "Its button leads on.",
        ["TermsAgreementOverlayPage"] = "The terms have to be read.",
        ["TitleMenuPage"] = "Nothing lies behind it.",
        ["TutorialBattlePopupHandler"] = "It says something in a battle, whose menu opens.",
        ["VideoPlayer"] = "The key is held to skip a film.",
    };

    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    public static TheoryData<string> AllScenes =>
        [.. ShapeTests.Pages.Where(static page => !page.StartsWith("gallery/diagnostics/", StringComparison.Ordinal))];

    [Theory]
    [MemberData(nameof(AllScenes))]
    public void OnePressLeavesOnePageAndTheOneBelowCanBeUsed(string scene)
    {
        Show(scene);
        if (CoreUI.Instance?.TopmostPage?.Get<CoreUIPage>() is not { } front) return;
        var below = All<CoreUIPage>();
        below.Remove(front);

        game.PressBack();
        game.Frames(10);
        Assert.Equal(Staying.ContainsKey(front.Key), front.IsShown);
        Assert.True(game.Stage.Interface.Pointers.Enabled);
        if (front.IsShown) return;
        Assert.All(below, static page => Assert.True(page.IsShown));
        if (below.Count > 0) Assert.Contains(All<Control>(), IsAtHand);
    }

    [Fact]
    public void AnUnfoldedListIsFoldedFirst()
    {
        Show("gallery/Settings");
        var list = All<DropDown>()[0];
        list.Toggle();
        game.PressBack();
        Assert.Equal((false, true), (list.IsOpen, game.Scene.Get<SettingsUI>() is { IsShown: true }));
    }

    /// <summary>With all that it presses by itself.</summary>
    void Show(string scene)
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        game.Scene.Load(scene);
        game.Frames(45);
    }

    bool IsAtHand(Control control)
    {
        var hits = new List<Hit>();
        game.Stage.Interface.HitAll(control.Rect.ScreenCentre(), hits);
        return control.Usable && hits.Count > 0 && hits[0].Object.IsWithin(control.Object);
    }

    List<T> All<T>() where T : Component
    {
        var all = new List<T>();
        game.Scene.GetAll(all);
        return all;
    }
}
