using System.Diagnostics;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>The frames of the program, with the keys that work everywhere.</summary>
/// <param name="server">Started when the first picture is there, since both would take longer side by side.</param>
sealed class Session(GameHost host, IGamePart part, WindowMemory memory, OwnServer? server, int framesPerPicture,
    SoundRecorder? recorder) : IFrameLoop
{
    const float FastFrame = 1 / 30f;
    bool shown;

    public static int MillisecondsSinceStart => (int)(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    public void Update(float seconds)
    {
        if (!shown && !host.IsEmpty) Begin();
        if (host.Input.KeyDown(Key.F11)) host.Window.FullScreen = !host.Window.FullScreen;
        seconds = Math.Min(seconds, part.LongestFrame);
        int frames = part.MayHurry ? framesPerPicture : 1;
        if (frames > 1) seconds = FastFrame;
        for (int i = 0; i < frames && !host.Window.Closing; i++)
        {
            // What was pressed is pressed once.
            if (i > 0) host.Input.NextFrame(seconds);
            host.Update(seconds);
            part.Update(seconds);
            recorder?.Record(seconds);
        }
    }

    public bool Draw() => host.Draw();

    /// <summary>The first picture has reached the screen.</summary>
    void Begin()
    {
        shown = true;
        memory.Trust();
        _ = server?.Find();
        Log.Info($"First picture after {MillisecondsSinceStart} ms");
    }
}
