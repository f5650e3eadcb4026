using static Core.UI.CoreUI.Layers;

namespace Vorsk.Client.Tests;

public sealed class PopupTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly CoreUI pages;
    readonly List<string> heard = [];

    public PopupTests() => pages = game.Scene.Templates.Create("CoreUI").Get<CoreUI>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void APopupHasTheButtonsThatItIsGiven()
    {
        var popup = PopupService.ShowBlockScreenMessagePopupWithTwoButtons("Team", "Leave it?",
            new("Stay", () => heard.Add("stay")), new("Leave"));
        Assert.Equal(["TEAM", "Leave it?", "Stay", "Leave"], TextsOf(popup));
        ButtonsOf(popup)[0].Click();
        ButtonsOf(popup)[1].Click();
        Assert.Equal(["stay"], heard);
        Assert.False(popup.IsShown);

        popup = PopupService.ShowBlockScreenMessagePopupWithCenterButton("Team", "Full.", new("Look"), () => heard.Add("closed"));
        ButtonsOf(popup)[1].Click();
        Assert.Equal(["stay", "closed"], heard);
    }

    [Fact]
    public void TheBackKeyClosesOnePopupAfterTheOther()
    {
        var popups = new[] { "First", "Second" }.Select(title => PopupService.ShowGeneralPopup(title, "")).ToArray();
        WaitForPages();
        game.PressBack();
        Assert.Equal([true, false], popups.Select(popup => popup.IsShown));
        // The other one still goes.
        game.Frame(0.02f);
        game.PressBack();
        Assert.False(popups[0].IsShown);
        WaitForPages();
        game.PressBack();
        Assert.True(CoreUI.IsCancelShortcutInvoked);
    }

    [Fact]
    public void ThePageBelowHearsThatItIsOnTopAgain()
    {
        var page = new SceneObject("Page", game.Scene.Find("Overlay")).Add<WaitingPage>();
        page.Construct(pages);
        var popup = PopupService.ShowGeneralPopup("Over it", "");
        WaitForPages();
        popup.Close();
        Assert.Equal(0, page.Returns);
        WaitForPages();
        Assert.Equal((1, false), (page.Returns, popup.Alive()));
    }

    [Fact]
    public void ARoutineGoesOnHoweverItsPopupWasLeft()
    {
        var answered = game.Host.Run(PopupService.ShowBlockScreenMessagePopupWithCenterButtonFlow("Gift", "Here.", new("Take")));
        WaitForPages();
        game.PressBack();
        WaitForPages();
        Assert.False(answered.Running);

        var retried = game.Host.Run(PopupService.ShowRetryErrorPopupFlow("Gone", "Again?"));
        WaitForPages();
        Assert.True(retried.Running);
        game.PressBack();
        WaitForPages();
        Assert.Equal((false, 0), (retried.Running, pages.GetLayerPageCount(Overlay)));
    }

    [Fact]
    public void ABoxAboveAPageKeepsTheBackKeyFromIt()
    {
        var popup = PopupService.ShowGeneralPopup("Below", "");
        MessageBox.ShowYesNo("Sure?", "", pressed => heard.Add($"{pressed}"));
        WaitForPages();
        game.PressBack();
        MessageBox.ShowErrorRetryRestart("Gone", "");
        WaitForPages();
        game.PressBack();
        Assert.Equal((true, 1), (popup.IsShown, pages.GetLayerPageCount(Error)));
        Assert.Equal(["No"], heard);
    }

    /// <summary>Until they have opened or closed.</summary>
    void WaitForPages() => game.Frames(4);

    static List<Button> ButtonsOf(PopupPage popup)
    {
        var buttons = new List<Button>();
        popup.Object.GetAll(buttons);
        return buttons;
    }

    static IEnumerable<string> TextsOf(PopupPage popup)
    {
        var labels = new List<Label>();
        popup.Object.GetAll(labels);
        return labels.Select(label => label.Text);
    }
}

sealed class WaitingPage : CoreUIPage
{
    public int Returns { get; private set; }

    protected internal override void OnPopupOnTopIsClosed() => Returns++;
}
