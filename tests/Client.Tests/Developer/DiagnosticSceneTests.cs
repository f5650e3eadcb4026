using AppStates;
using Tamrel.Network;

namespace Vorsk.Client.Tests.Developer;

/// <summary>The scenes in which developers look at single parts of the game.</summary>
public sealed class DiagnosticSceneTests : IDisposable
{
    static readonly string[] words = ["", "word", "99999999999999999999999999", "-7"];
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    public static TheoryData<string> AllScenes =>
        [.. new Templates(ContentFolder.Roots[0]).Names.Where(static name => name.StartsWith("gallery/diagnostics/",
            StringComparison.Ordinal))];

    [Theory]
    [MemberData(nameof(AllScenes))]
    public void EverySceneGoesOnWhateverIsTypedAndPressed(string name)
    {
        List<string> crashes = [];
        int thread = Environment.CurrentManagedThreadId;
        using var listening = Log.Listen(entry =>
        {
            if (entry.Exception is not null
                and not InvalidOperationException { Message: "Error before first yield!" or "Error after first yield!" }
                && Environment.CurrentManagedThreadId == thread) crashes.Add(entry.ToString());
        });
        game.Scene.Load(name);
        game.Frames(3);
        var frame = game.Scene.Get<DiagnosticFrame>()!.Object;
        foreach (string word in words)
        {
            foreach (var field in All<TextField>(frame))
            {
                (field.Text, field.Focused) = (word, true);
                field.Focused = false;
                game.Frame();
            }
            foreach (var toggle in All<Toggle>(frame)) toggle.IsOn = !toggle.IsOn;
            // Nobody wants pages of stores to open.
            foreach (var button in All<Button>(frame))
                if (button.Name != "TestBrowser") button.Click();
            game.Frames(3);
        }
        Assert.Empty(crashes.Distinct());
        Assert.True(game.Scene.Get<DiagnosticFrame>()!.Running);
    }

    [Fact]
    public void AWrongValueIsTakenBackAndTold()
    {
        List<string> told = [];
        int thread = Environment.CurrentManagedThreadId;
        using var listening =
            Log.Listen(entry => { if (Environment.CurrentManagedThreadId == thread) told.Add(entry.ToString()); });
        game.Scene.Load("gallery/diagnostics/Fan");
        game.Frames(2);
        var field = game.Scene.Find("Radius")!.GetInChildren<TextField>()!;
        (field.Text, field.Focused) = ("far", true);
        field.Focused = false;
        game.Frame();
        Assert.Equal("6", field.Text);
        Assert.Equal("Warning: 'far' is no number.", told[^1]);
    }

    [Fact]
    public void ATurnedWindowShowsAsMuchAsOneThatWasOpenedSo()
    {
        Interface.Current.Screen = new(1280, 720);
        Open();
        Interface.Current.Screen = new(720, 1280);
        game.Frames(3);
        float turned = game.Scene.Get<Camera>()!.OrthographicSize;
        Open();
        Assert.Equal(game.Scene.Get<Camera>()!.OrthographicSize, turned);

        void Open()
        {
            game.Scene.Load("gallery/diagnostics/Matrix");
            game.Frames(3);
        }
    }

    [Fact]
    public void TheAddressThatIsShownIsTheOneThatIsAsked()
    {
        var server = new Listener();
        NetworkManager.Instance.Connect(new(new("http://127.0.0.1:7/"), EnvelopeKeys.Generate(), server));
        game.Scene.Load("gallery/diagnostics/Environment");
        game.Until(() => server.Asked is not null);
        string shown = game.Scene.Find("BaseUrl")!.GetInChildren<TextField>()!.Text;
        Assert.StartsWith(shown, server.Asked);
    }

    [Fact]
    public void InTheGameTheBackKeyLeadsFromASceneToTheBeginning()
    {
        game.AddRoot();
        _ = EmptyScene.Instance;
        App.StateManager.GoToState<DiagnosticAppState>("gallery/diagnostics/Fan");
        game.Frames(2);
        Assert.NotNull(game.Scene.Get<DiagnosticFrame>());

        game.PressBack();
        game.Frames(2);
        Assert.Null(game.Scene.Get<DiagnosticFrame>());
        Assert.True(App.StateManager.IsInState<StartAppState>());
    }

    sealed class Listener : HttpMessageHandler
    {
        public volatile string? Asked;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Asked = $"{request.RequestUri}";
            return Task.FromResult(new HttpResponseMessage(System.Net.HttpStatusCode.NotFound));
        }
    }

    static List<T> All<T>(SceneObject below) where T : class
    {
        var found = new List<T>();
        below.GetAll(found);
        return found;
    }
}
