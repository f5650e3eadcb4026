using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using KelGameLogic;
using static Core.UI.MessageBox.Buttons;

namespace Vorsk.Client.Tests.Developer;

/// <summary>What single diagnostic scenes answer.</summary>
public sealed class DiagnosticAnswerTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0.0005f, 0, 0.001f, 0.001f)]
    [InlineData(-0.0005f, 0, -0.001f, -0.001f)]
    [InlineData(-1.0015f, -1.001f, -1.001f, -1.002f)]
    [InlineData(1e30f, 1e30f, 1e30f, 9999999)]
    public void ThreeWaysLeadToThousandths(float number, float first, float second, float third)
    {
        float[] found = [KelTypeTest.ApplyEpsilon1(number), KelTypeTest.ApplyEpsilon2(number), KelTypeTest.ApplyEpsilon3(number)];
        float[] expected = [first, second, third];
        for (int i = 0; i < 3; i++) Assert.Equal(expected[i], found[i], MathF.Abs(expected[i]) * 1e-6f + 1e-6f);
    }

    [Fact]
    public void MatricesHalveTheWay()
    {
        var test = new SceneObject("Test")
            .Add<MatrixTest>(static made => (made.ParentList, made.ChildList) = ([new("A")], [new("B")]));
        test.ParentList[0].Transform.Position = test.ChildList[0].Transform.Position = new(2, 0, 0);
        game.Frame();
        Assert.Equal((new Vector3(1, 0, 0), new Vector3(0, -1, -1)),
            (test.ParentList[0].Transform.Position, test.ChildList[0].Transform.Position));
    }

    [Fact]
    public void TangentsGrazeTheCircleAndAreAsLongAsTheWayToIt()
    {
        var (left, right) = MathTest.CalculateTangent(new(1, 0), new(6, 0), 3)!.Value;
        Assert.Equal((4, 3), (MathF.Round(left.XFloat, 1), MathF.Round(left.YFloat, 1)));
        Assert.Equal((4, -3), (MathF.Round(right.XFloat, 1), MathF.Round(right.YFloat, 1)));
        Assert.Null(MathTest.CalculateTangent(new(5, 0), new(6, 0), 3));
    }

    [Fact]
    public void ARecordComesBackAsItWas()
    {
        var record = new ClassData
        {
            DataList = [new() { TestUint = 7, TestStr = "ä\"", TestList = [], TestFVecto = new(-1, FInt.Half) }],
        };
        var back = RoomRecord.FromJson<ClassData>(record.ToJson())!;
        Assert.Equal(record.ToJson(), back.ToJson());
        Assert.Equal("[ClassData] test Uint 7 test string ä\" fint 56", back.DataList[0].ToString());
    }

    [Fact]
    public void TheCameraSeesTheWholeMapAgain()
    {
        Open("Map");
        var camera = MapSingleton.Instance!.GameplayCamera;
        camera.OrthographicSize = 3;
        game.Scene.Find("CameraZoomOut")!.GetInChildren<Button>()!.Click();
        game.Frames(20);
        // 18 units of map, and 6 at each side.
        Assert.InRange(camera.OrthographicSize * 2 * camera.Aspect, 30, 33);
    }

    [Fact]
    public void RowsHoldAsManyItemsAsTheyMay()
    {
        Open("Lists");
        var rows = game.Scene.Get<UIListSampleScript>()!.Rows.ParentObject;
        Assert.Equal([4, 4, 2],
            rows.Children.Select(static row => row.Find("Content")!.Children.Count(static item => item.ActiveSelf)));
        game.Scene.Get<UIListSampleScript>()!.DataCount = 0;
        Assert.DoesNotContain(rows.Children, static row => row.ActiveSelf);
    }

    [Fact]
    public void ABattleStandsStillUntilItGoesOn()
    {
        Open("Pause");
        var test = game.Scene.Get<PauseTest>()!;
        for (int i = 0; i < 100 && test.Step < 2; i++) game.Frame();
        test.OnPauseButtonPressed();
        uint stopped = test.Step;
        game.Frames(5);
        Assert.Equal((stopped, true, "Resume"), (test.Step, test.IsPaused, test.PauseButtonText));
        test.OnPauseButtonPressed();
        game.Frames(5);
        Assert.Equal((false, "Pause"), (test.IsPaused, test.PauseButtonText));
        Assert.True(test.Step > stopped);
    }

    [Fact]
    public void MessageBoxesFollowEachOtherUntilSomebodyHasEnough()
    {
        Open("Interface");
        game.Scene.Get<CoreUITest>()!.TestMessageBoxes();
        MessageBox.Buttons[] answers = [Ok, Cancel, No, Yes, Ok, Ok, Yes, No];
        List<string> titles = [];
        foreach (var answer in answers)
        {
            game.Frames(3);
            var buttons = new List<MessageBoxButtonComponent>();
            game.Scene.GetAll(buttons);
            var pressed = buttons.Single(button => button.Value == answer
                && button.GetInParents<MessageBoxOverlayPage>()!.IsShown);
            titles.Add(ControlFinder.Find(game.Scene, "MessageBox/Title")!.Get<Label>()!.Text);
            pressed.OnMessageBoxButtonClick();
        }
        Assert.Equal(["TEST OK TITLE", "TEST OK CANCEL TITLE", "TEST YES NO CANCEL TITLE", "TEST YES NO TITLE"], titles[..4]);
        Assert.Equal(titles[..4], titles[4..]);
    }

    [Fact]
    public void ThePlayersOwnVolumeComesBackAfterTheMusicWasTried()
    {
        AudioManager.Instance.SetMusicVolume(0.3f);
        AudioManager.Instance.MuteMusic();
        Open("Sounds");
        game.Frames(100);
        Assert.Equal("Loud again", game.Scene.Get<SoundSampleScript>()!.Step);
        Open("Fan");
        Assert.Equal((0.3f, true), (AudioManager.Instance.MusicVolume, AudioManager.Instance.IsMusicMuted));
    }

    void Open(string scene)
    {
        game.Scene.Load($"gallery/diagnostics/{scene}");
        game.Frames(2);
    }

    [Fact]
    public void ACutSceneIsPlayedFromAnAddressAndABrokenOneReplacesNothing()
    {
        using var service = new Service();
        Open("CutScene");
        var test = game.Scene.Get<CutSceneTest>()!;
        (test.UseAssetBundles, test.BundleWWWSource, test.AssetName) = (true, service.Address, "new_talk");

        test.BundlesToLoad = ["other"];
        Assert.Equal("list of bundles to load lacks 'test', from which the cut scene is taken", Play(test));
        test.BundlesToLoad = ["test", "test"];
        Assert.Equal("list of bundles to load has one of them twice", Play(test));

        test.BundlesToLoad = ["test"];
        service.Answer = Archive("new_talk.xml", """<Timeline auto="no" length="7"><TimelineTrack name="Camera"/></Timeline>""");
        Assert.Equal("", Play(test));
        var played = game.Scene.Roots.Select(static root => root.Get<Timeline>())
            .Single(static timeline => timeline is { Playing: true })!;
        Assert.Equal((7, test.CameraToBind), (played.Length, played.Track("Camera")!.Bound));

        string file = DataFolder.Get("DownloadedAssetBundles/test.zip");
        byte[] whole = File.ReadAllBytes(file);
        foreach (byte[]? broken in new[] { null, whole[..^40] })
        {
            service.Answer = broken;
            Assert.StartsWith($"Failed to download file {service.Address}test.zip. Reason: ", Play(test));
            Assert.Equal(whole, File.ReadAllBytes(file));
        }
    }

    /// <returns>The fault that is told; none if it plays.</returns>
    string Play(CutSceneTest test)
    {
        int known = game.Errors.Count;
        test.TimelineTemplate = null;
        test.Play();
        game.Until(() => game.Errors.Count > known || test.TimelineTemplate is not null);
        game.Frame();
        return string.Join("\n", game.Errors.Skip(known).Select(static error => error["Error: ".Length..]));
    }

    static byte[] Archive(string file, string text)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        using (var writer = new StreamWriter(archive.CreateEntry(file).Open())) writer.Write(text);
        return bytes.ToArray();
    }

    /// <summary>Answers everything alike; nothing at all with an error.</summary>
    sealed class Service : IDisposable
    {
        readonly HttpListener listener = new();

        public Service()
        {
            using (var free = new TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/testcdn/";
            }
            listener.Prefixes.Add(Address);
            listener.Start();
            _ = Serve();
        }

        public string Address { get; }
        public byte[]? Answer { get; set; }

        public void Dispose() => listener.Close();

        async Task Serve()
        {
            try
            {
                while (true)
                {
                    var asked = await listener.GetContextAsync();
                    asked.Response.StatusCode = Answer is null ? 500 : 200;
                    asked.Response.Close(Answer ?? [], willBlock: false);
                }
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
        }
    }
}
