using static Core.UI.MessageBox;

namespace Vorsk.Client.Tests;

public sealed class MessageBoxTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<Buttons> pressed = [];

    public MessageBoxTests() => game.Scene.Templates.Create("CoreUI");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Buttons.Ok, "OneButtonMessageBox", "#OK")]
    [InlineData(Buttons.Ok | Buttons.Cancel, "TwoButtonMessageBox", "#OK #CANCEL")]
    [InlineData(Buttons.Ok | Buttons.CancelImage, "OneButtonOneCancelMessageBox", "#OK")]
    [InlineData(Buttons.Cancel | Buttons.No | Buttons.Yes, "ThreeButtonMessageBox", "#YES #NO #CANCEL")]
    public void ABoxHasTheButtonsAskedForInTheirOrder(Buttons asked, string key, string labels)
    {
        var box = ShowMessageBox(asked, "Team slot", "Open a fourth team?", pressed.Add, CoreUI.Layers.Overlay);
        game.Frame();
        Assert.Equal(key, box.Key);
        Assert.Equal($"TEAM SLOT|Open a fourth team?|{labels.Replace(' ', '|')}", string.Join('|', TextsOf(box)));

        Buttons[] values = [.. ButtonsOf(box).Select(button => button.Value)];
        Assert.Equal(asked, values.Aggregate((all, one) => all | one));
        Press(box, values.Length - 1);
        Assert.Equal([values[^1]], pressed);
        Assert.False(box.IsShown);
    }

    [Fact]
    public void WhatCanOnlyBeTriedAgainHasOneButton()
    {
        Press(ShowRetry("Gone", "Try again?", pressed.Add));
        Assert.Equal([Buttons.Retry], pressed);
    }

    [Fact]
    public void BoxesOfALayerWaitForEachOther()
    {
        var first = ShowErrorOk("First", "");
        var second = ShowErrorOk("Second", "", _ => throw new InvalidOperationException("The callback fails."));
        var third = ShowErrorOk("Third", "");
        var other = ShowOk("Another layer", "");
        game.Frame();
        Assert.Equal((true, false, false, true), Seen());

        Press(first);
        Assert.Equal((true, false), (second.Object.ActiveSelf, third.Object.ActiveSelf));
        Assert.Throws<InvalidOperationException>(() => Press(second));
        Assert.True(third.Object.ActiveSelf);

        (bool, bool, bool, bool) Seen() =>
            (first.Object.ActiveSelf, second.Object.ActiveSelf, third.Object.ActiveSelf, other.Object.ActiveSelf);
    }

    [Fact]
    public void ABoxThatIsHiddenWithoutAnAnswerKeepsNoOtherWaiting()
    {
        var first = ShowOk("First", "");
        var second = ShowOk("Second", "");
        var third = ShowOk("Third", "");
        CoreUI.Instance!.HidePage(second);
        CoreUI.Instance!.HidePage(first);
        game.Frames(3);
        Assert.True(third.Object.ActiveSelf);
    }

    [Fact]
    public void ABoxThatHasWaitedCoversThePageThatTheLastAnswerOpens()
    {
        var first = ShowOk("First", "", static _ => CoreUI.ShowPage<InBoxUI>());
        var second = ShowOk("Second", "");
        Press(first);
        Assert.Equal(second.Object, CoreUI.Instance!.TopmostPage);
    }

    [Fact]
    public void NobodyTypesIntoWhatLiesBelowABox()
    {
        var field = CoreUI.ShowPage<RedeemCodePopUp>().Object.GetInChildren<TextField>()!;
        ShowOk("First", "");
        game.Frames(2);
        Assert.False(field.Focused);
    }

    [Fact]
    public void ABoxBelowAPageComesForwardWhenAnotherOneWaitsForIt()
    {
        var first = ShowOk("First", "");
        CoreUI.ShowPage<InBoxUI>();
        ShowOk("Second", "");
        Assert.Equal(first.Object, CoreUI.Instance!.TopmostPage);
    }

    [Fact]
    public void AMaskThatNoBoxSuitsShowsNothing()
    {
        Assert.Throws<ArgumentException>(() => ShowMessageBox(0, "", "", null, CoreUI.Layers.Overlay));
        Assert.Throws<ArgumentException>(() => ShowMessageBox((Buttons)30, "", "", null, CoreUI.Layers.Overlay));
        Assert.Equal(0, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Overlay));
    }

    void Press(MessageBoxOverlayPage box, int button = 0)
    {
        game.Frame();
        ButtonsOf(box)[button].Get<Button>()!.Click();
        game.Frame();
    }

    static List<MessageBoxButtonComponent> ButtonsOf(MessageBoxOverlayPage box)
    {
        var buttons = new List<MessageBoxButtonComponent>();
        box.Object.GetAll(buttons);
        return buttons;
    }

    static IEnumerable<string> TextsOf(MessageBoxOverlayPage box)
    {
        var labels = new List<Label>();
        box.Object.GetAll(labels);
        return labels.Select(label => label.Text);
    }
}
