namespace Vorsk.Engine;

/// <summary>A window with the scene and the interface that live in it, and the order in which a frame runs them.</summary>
public sealed class GameHost : IFrameLoop, IDisposable
{
    static readonly Predicate<Camera> FillsWindow = static camera => camera.Target == null;
    SceneRenderer? renderer;
    Studio? studio;

    /// <param name="sprites">Those that templates were already read with, if any were.</param>
    public GameHost(GameWindow window, Sprites? sprites = null)
    {
        Window = window;
        Interface = new(Scene.Templates, Fonts, window.Input, new(window.Width, window.Height), sprites);
        Interface.Sprites.Portraits = figure => Studio.PortraitSprite(figure);
        Interface.Sprites.HasPortrait = figure => Studio.HasPortrait(figure);
        Interface.Sprites.Scenes = scene => new SceneSprite(scene, Studio.Views);
        Interface.Turn = window.Turn;
        window.Paused += Scene.Suspend;
        window.FocusChanged += Attend;
    }

    public GameWindow Window { get; }
    public Input Input => Window.Input;
    public Scene Scene { get; } = new();
    public Fonts Fonts { get; } = new();
    public Interface Interface { get; }
    public Studio Studio => studio ??= new(Window, Renderer, Scene.Templates);

    /// <summary>Whether everything that the interface shows is there, also pictures that take longer than a frame.</summary>
    public bool IsComplete => studio?.Views.IsWanted != true;

    /// <summary>The last picture was no more than the background.</summary>
    public bool IsEmpty => Interface.IsEmpty && Stage.Of(Scene).Cameras.Count == 0;

    public SceneRenderer Renderer => renderer ??= new(Window, Scene.Templates);

    /// <summary>Makes the window upright, or lying again.</summary>
    public void TurnWindow() => Window.Turn(Interface.IsUpright ? ScreenOrientation.LandscapeLeft : ScreenOrientation.Portrait);

    /// <summary>The game plays by itself, whatever its owner does at other windows.</summary>
    public bool IsUnattended { get; set; }

    public void Update(float seconds)
    {
        Interface.Screen = new(Window.Width, Window.Height);
        Interface.Pointers.Frame();
        Scene.Frame(seconds);
    }

    /// <summary>The world fills the window anew in every frame; pages without one redraw only what changed.</summary>
    public bool Draw()
    {
        if (studio?.TakeView(Scene.Clock.UnscaledNow) == true) Interface.Invalidate();
        var cameras = Stage.Of(Scene).Cameras;
        if (cameras.Count > 0) Renderer.Draw(Scene);
        if (!cameras.Exists(FillsWindow))
        {
            Window.SoftensEdges = false;
            return Interface.Draw(Window.BeginCanvas());
        }
        Interface.DrawOver(Window.BeginCanvas());
        return true;
    }

    /// <summary>
    /// Saves what is seen. Pictures are for looking at: their edges are smooth on every machine, however long that takes.
    /// </summary>
    public void SavePicture(string path)
    {
        if (renderer is { Fine: false })
        {
            renderer.Fine = true;
            Interface.Invalidate();
            Draw();
            renderer.Fine = false;
        }
        Window.SavePng(path);
    }

    void Attend(bool attended)
    {
        if (IsUnattended) return;
        Window.IsInUse = attended;
        Scene.Attend(attended);
    }

    public void Dispose()
    {
        Window.Paused -= Scene.Suspend;
        Window.FocusChanged -= Attend;
        Scene.Dispose();
        Interface.Dispose();
        studio?.Dispose();
        renderer?.Dispose();
        Fonts.Dispose();
    }
}
