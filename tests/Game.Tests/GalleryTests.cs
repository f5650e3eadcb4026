using SkiaSharp;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

[Collection("Window")]
public sealed class GalleryTests(OffscreenWindow screen) : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void EveryPageShowsSomethingAndComplainsOfNothing() => screen.Run(window =>
    {
        SingleInstances.Isolate();
        List<string> complaints = [];
        bool isDiagnostic = false;
        using var listening = Log.Listen(entry =>
        {
            if (entry.Level >= (isDiagnostic ? LogLevel.Error : LogLevel.Warning)) complaints.Add(entry.ToString());
        });
        using var host = new GameHost(window);
        // Those scenes warn of what they find.
        host.Scene.SceneLoaded += _ => isDiagnostic = host.Scene.Get<DiagnosticFrame>() is not null;
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        AssetBundleManager.Instance.Init(new() { IsFromStreamingAssets = true });
        SingleInstances.Set(MasterTables.Load(ContentFolder.Get(MasterTables.Folder)));
        var gallery = new Gallery(host, GameOptions.Parse(["--shots", folder, "--exit-at-end"]));
        for (int frame = 0; !window.Closing; frame++)
        {
            host.Update(0.2f);
            // Without a graphics card pictures take most of the time.
            if (frame % 3 == 0) host.Draw();
            gallery.Update(0.2f);
            // Workers load some of what pages show, and take their time whatever the clock of the scene says.
            Thread.Sleep(1);
        }

        Assert.Equal([], complaints.Distinct());
        string[] pictures = Directory.GetFiles(folder);
        Assert.Contains("Widgets.png", pictures.Select(Path.GetFileName));
        Assert.All(pictures, file =>
        {
            using var picture = SKBitmap.Decode(file);
            Assert.InRange(picture.Pixels.Distinct().Count(), 100, int.MaxValue);
        });
    });
}
