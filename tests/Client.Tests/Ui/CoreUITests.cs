using static Core.UI.CoreUI.Layers;

namespace Vorsk.Client.Tests;

public sealed class CoreUITests : IDisposable
{
    readonly ClientFixture game = new();
    readonly CoreUI pages;

    public CoreUITests()
    {
        pages = game.Scene.Templates.Create("CoreUI").Get<CoreUI>()!;
        pages.Config = new()
        {
            PageTemplatesToRegister = [Entry("None", "Panel"), Entry("Page", "Panel"), Entry("Page", "OneButtonMessageBox")],
        };
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheNewestPageIsTheCurrentOneAndTheOldestIsHiddenByKey()
    {
        var old = pages.ShowPage("Page", Menu);
        var young = pages.ShowPage("Page", Menu);
        Assert.Same(young, pages.GetCurrentPage(Menu));
        pages.HidePage("Page", Menu);
        Assert.Equal(2, pages.GetLayerPageCount(Menu));
        game.Frame();
        Assert.Equal((false, true, 1), (old.IsShown, young.IsShown, pages.GetLayerPageCount(Menu)));

        var next = pages.NextPage("Page", Menu);
        game.Frame();
        Assert.Equal((false, true), (young.IsShown, pages.ContainsPage(next, Menu)));
    }

    [Fact]
    public void OnlyEntriesWithAPageCanBeShown()
    {
        Assert.IsType<MessageBoxOverlayPage>(pages.ShowPage("Page", Menu));
        Assert.Throws<ArgumentException>(() => pages.ShowPage("None", Menu));
        Assert.Throws<ArgumentException>(() => pages.ShowPage("Missing", Menu));
        Assert.Equal(1, pages.GetLayerPageCount(Menu));
    }

    [Fact]
    public void TheTopmostPageIsTheNewestSeenOneOfTheHighestLayer()
    {
        Assert.Null(pages.TopmostPage);
        pages.ShowPage("Page", Overlay);
        var tutorial = pages.ShowPage("Page", Tutorial);
        pages.ShowPage("Page", Tutorial).Object.ActiveSelf = false;
        pages.ShowPage("Page", Debug);
        Assert.Same(tutorial.Object, pages.TopmostPage);
        Assert.Equal(3, pages.HideAllPagesExceptLayer(Overlay));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void TheBackKeyIsLeftToOthersIfNoPageWantsIt(bool wanted, bool blocked, bool left)
    {
        var page = new SceneObject("Page", game.Scene.Find("Overlay")).Add<CancelledPage>(made => made.Wants = wanted);
        pages.IsCancelBlocked = () => blocked;
        game.PressBack();
        Assert.Equal((left, !blocked), (CoreUI.IsCancelShortcutInvoked, page.Asked));
        game.Frame();
        Assert.False(CoreUI.IsCancelShortcutInvoked);
    }

    [Fact]
    public void ASecondServiceGivesWay()
    {
        var second = game.Scene.Templates.Create("CoreUI");
        game.Frame();
        Assert.False(second.Alive());
        Assert.Same(pages, CoreUI.Instance);
    }

    [Theory]
    [InlineData("999", "999")]
    [InlineData("1000", "1,000")]
    [InlineData("-123", "-123")]
    [InlineData("-1234567.50", "-1,234,567.5")]
    [InlineData("1e20", "100,000,000,000,000,000,000")]
    [InlineData("many", "INVALID_NUMBER")]
    public void NumbersGetACommaAfterEveryThousand(string text, string written) =>
        Assert.Equal(written, Common.ToCommaString(text));

    PageTemplate Entry(string key, string template) => new() { Key = key, Value = game.Scene.Templates.Get(template) };
}

sealed class CancelledPage : CoreUIPage
{
    public bool Wants { get; set; }
    public bool Asked { get; private set; }

    public override bool OnCancelPage()
    {
        Asked = true;
        return Wants;
    }
}
