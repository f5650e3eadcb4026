using Core.UI;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

[Collection("Window")]
public sealed class PagesTests(OffscreenWindow screen)
{
    [Fact]
    public void BoxesInTheWindowAreAnsweredByClicksAndThePageBelowByTheBackKey() => screen.Run(window =>
    {
        SingleInstances.Isolate();
        using var host = new GameHost(window);
        var pages = host.Scene.Templates.Create("CoreUI").Get<CoreUI>()!;
        var page = new SceneObject("Page", host.Scene.Find("Menu")).Add<LeavablePage>();
        List<MessageBox.Buttons> answers = [];
        MessageBox.ShowYesNo("First", "Yes or no?", answers.Add);
        MessageBox.ShowOkCancel("Second", "Is that all right?", answers.Add);

        Click("#NO");
        Assert.False(page.Left);
        Click("#OK");
        Assert.Equal([MessageBox.Buttons.No, MessageBox.Buttons.Ok], answers);
        Assert.Same(page.Object, pages.TopmostPage);
        host.Input.PressKey(Key.Escape);
        host.Input.ReleaseKey(Key.Escape);
        Play();
        Assert.True(page.Left);

        void Click(string text)
        {
            Play();
            List<Label> labels = [];
            host.Scene.GetAll(labels);
            var place = labels.Single(label => label.Text == text).Rect.ToScreen(default);
            host.Input.Press(0, place);
            Play();
            host.Input.Release(0, place);
            Play();
        }

        void Play()
        {
            for (int i = 0; i < 20; i++)
            {
                host.Input.NextFrame(0.02f);
                host.Update(0.02f);
                host.Draw();
            }
        }
    });
}

sealed class LeavablePage : CoreUIPage
{
    public bool Left { get; private set; }

    public override bool OnCancelPage() => Left = true;
}
