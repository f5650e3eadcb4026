using static Core.UI.LoadingOverlay.Widgets;

namespace Vorsk.Client.Tests;

public sealed class LoadingOverlayTests : IDisposable
{
    readonly ClientFixture game = new();

    public LoadingOverlayTests()
    {
        game.Scene.Templates.Create("CoreUI");
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneCoverIsShownAndOnlyChangesItsParts()
    {
        LoadingOverlay.SetProgress(1, "nobody sees it", "");
        var page = LoadingOverlay.ShowLoading();
        LoadingOverlay.SetProgress(0.5f, "Half", "");
        Assert.Same(page, LoadingOverlay.ShowWait());
        Assert.Same(page, LoadingOverlay.ShowLoading());
        Assert.Equal(0.5f, page.GetProgress());
        Assert.Equal(1, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Overlay));

        LoadingOverlay.Hide();
        game.Frame();
        Assert.False(page.Alive());
        Assert.Equal(0, LoadingOverlay.ShowLoading().GetProgress());
    }

    [Fact]
    public void TheCoverStaysThatIsShownWhileAllPagesGo()
    {
        LoadingOverlay.ShowWait();
        CoreUI.Instance!.HideAllPages();
        var page = LoadingOverlay.ShowWait();
        game.Frame();
        Assert.True(page.Alive());
        LoadingOverlay.Hide();
        game.Frame();
        Assert.False(page.Alive());
    }

    [Fact]
    public void TipsChangeNowAndThen()
    {
        var page = LoadingOverlay.ShowLoadingWithTips();
        var text = page.Object.Find("TipsTextBg/Card/Tip/TipsText")!.Get<Label>()!;
        var seen = new List<string> { text.Text };
        for (int i = 0; i < 300; i++)
        {
            game.Frame();
            if (text.Text != seen[^1]) seen.Add(text.Text);
        }
        Assert.InRange(seen.Count, 4, 6);
        Assert.DoesNotContain(seen, tip => tip.Length == 0 || tip.StartsWith('#'));
        LoadingOverlay.SetWidgets(LoopingGraphic);
        Assert.False(text.Object.ActiveInHierarchy);
    }

    [Fact]
    public void TheInterfaceIsOffUntilEveryReasonHasGone()
    {
        LoadingOverlay.ShowWait(App.DISABLE_FACTOR.LOADING, true);
        App.EnableUIEventSystem(App.DISABLE_FACTOR.WAITING, true);
        LoadingOverlay.Hide(App.DISABLE_FACTOR.LOADING, false);
        Assert.False(game.Stage.Interface.Pointers.Enabled);
        App.EnableUIEventSystem(App.DISABLE_FACTOR.WAITING, false);
        Assert.True(game.Stage.Interface.Pointers.Enabled);
    }
}
