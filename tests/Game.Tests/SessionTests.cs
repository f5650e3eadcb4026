using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

[Collection("Window")]
public sealed class SessionTests(OffscreenWindow screen) : IDisposable
{
    readonly string path = Path.Combine(Path.GetTempPath(), Guid.NewGuid() + ".json");

    public void Dispose() => File.Delete(path);

    [Fact]
    public void AWindowThatF11HasMadeFullIsOpenedSoAgain() => screen.Run(window =>
    {
        SingleInstances.Isolate();
        using var host = new GameHost(window);
        var preferences = new Preferences(path);
        var memory = new WindowMemory(preferences, asked: null);
        memory.Recall();
        var gallery = new Gallery(host, GameOptions.Parse(["--gallery", "Figures"]));
        var session = new Session(host, gallery, memory, server: null, framesPerPicture: 1, recorder: null);
        host.Input.PressKey(Key.F11);
        // It would be as before if each frame took the key for pressed anew.
        for (int frame = 0; frame < 4; frame++)
        {
            host.Input.NextFrame(0.02f);
            session.Update(0.02f);
        }
        memory.Keep(window);
        preferences.Save();
        window.FullScreen = false;
        Assert.True(new WindowMemory(new(path), asked: null).Recall().FullScreen);
    });
}
