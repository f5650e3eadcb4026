using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Everything flat on the screen: lays the canvases out, draws what changed and takes the pointer to what it hits. The one made
/// last on a thread is that thread's current one.
/// </summary>
public sealed class Interface : IDisposable
{
    /// <summary>Size of the design for an upright window; all lengths of the interface are in its units.</summary>
    public static readonly Vector2 Upright = new(1242, 2208);
    public static readonly Vector2 Lying = new(2208, 1242);

    [ThreadStatic]
    static Interface? current;

    readonly List<Canvas> canvases = [];
    readonly InterfacePainter painter = new();
    readonly DisplayList touched = new();
    readonly Overlay overlay = new();
    bool lost = true, lastOver;
    int unseenFrames;

    /// <param name="sprites">Those that templates were already read with, if any were.</param>
    public Interface(Templates templates, Fonts fonts, Input input, Vector2 screen, Sprites? sprites = null)
    {
        (Fonts, Input, Screen) = (fonts, input, screen);
        Sprites = sprites ?? new(templates);
        Pointers = new(this, input);
        current = this;
    }

    public static Interface Current => current ?? throw new InvalidOperationException("No interface was made on this thread.");

    public Fonts Fonts { get; }
    public Input Input { get; }
    public Sprites Sprites { get; }
    public PointerInput Pointers { get; }
    public ControlGate Gate { get; } = new();

    /// <summary>The last picture was no more than the background.</summary>
    public bool IsEmpty => painter.Shown.Count == 0;

    /// <summary>Size of the window in pixels. Canvases follow it.</summary>
    public Vector2 Screen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            (lost, UnseenFrames) = (true, 0);
            foreach (var canvas in canvases) canvas.Fit(value);
        }
    }

    /// <summary>The window is higher than wide.</summary>
    public bool IsUpright => Screen.Y > Screen.X;

    /// <summary>Pixels at the left, upper, right and lower edge that something of the device covers.</summary>
    public Vector4 SafeInsets { get; set; }

    /// <summary>
    /// Gives the text for a key such as "#CANCEL". Texts that templates write as keys follow it at once. For another
    /// language, set that of the fonts first.
    /// </summary>
    public Func<string, string> Translate
    {
        get;
        set
        {
            field = value;
            var labels = new List<Label>();
            foreach (var canvas in canvases) canvas.Object.GetAll(labels, inactive: true);
            foreach (var label in labels) label.Translate();
        }
    } = static key => key;

    /// <summary>How the language writes numbers.</summary>
    public CultureInfo NumberForm { get; set; } = CultureInfo.InvariantCulture;

    /// <summary>Asks for an upright or a lying window; the canvases follow once it has turned.</summary>
    public Action<ScreenOrientation>? Turn { get; set; }

    /// <summary>Seen where no canvas draws anything.</summary>
    public Color Background { get; set; } = Color.Black;

    /// <summary>
    /// Frames for which the window keeps its picture, while something new comes to its place. After a change of its size there is
    /// no picture to keep.
    /// </summary>
    public int UnseenFrames { get => unseenFrames; set => unseenFrames = lost ? 0 : value; }

    /// <summary>Has everything drawn anew, after something else drew into the window.</summary>
    public void Invalidate() => lost = true;

    /// <summary>Draws onto a canvas that still holds the last frame; false if nothing changed.</summary>
    public bool Draw(SKCanvas canvas)
    {
        if (unseenFrames > 0)
        {
            unseenFrames--;
            return false;
        }
        Collect(painter.Next);
        bool all = lost || lastOver;
        lost = lastOver = false;
        return painter.Paint(canvas, Window, Background, all);
    }

    /// <summary>Draws over a world that was drawn anew in this frame.</summary>
    public void DrawOver(SKCanvas canvas)
    {
        Collect(painter.Next);
        var picture = overlay.Open(canvas, Window.Size, out bool isNew);
        bool all = lost || isNew || !lastOver;
        (lost, lastOver) = (false, true);
        if (painter.Paint(picture, Window, SKColors.Transparent, all)) overlay.Cover(painter.Shown);
        overlay.Show(canvas);
    }

    /// <summary>
    /// Finds all graphics that take the pointer at a point of the screen, in pixels from its lower left corner; the
    /// frontmost first.
    /// </summary>
    public void HitAll(Vector2 point, List<Hit> into)
    {
        into.Clear();
        Collect(touched, true);
        point.Y = Screen.Y - point.Y;
        for (int i = touched.Count - 1; i >= 0; i--)
            if (touched[i].Blocks && touched[i].Contains(point)) into.Add(new(touched[i].Graphic.Object, i));
        touched.Clear();
    }

    public void Dispose()
    {
        painter.Dispose();
        overlay.Dispose();
        if (current == this) current = null;
    }

    internal void Add(Canvas canvas) => canvases.Add(canvas);
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    SKRectI Window => new(0, 0, (int)Screen.X, (int)Screen.Y);

    void Collect(DisplayList list, bool unseen = false)
    {
        SortCanvases();
        foreach (var canvas in canvases)
        {
            if (!canvas.IsRoot) continue;
            canvas.Fit(Screen);
            LayoutPass.Run(canvas.Object);
        }
        var walk = new DisplayWalk(list, Screen, unseen);
        foreach (var canvas in canvases)
            if (canvas.Sorted) walk.Add(canvas);
    }

    /// <summary>Few and nearly always in order; those of the same order keep the one in which they appeared.</summary>
    void SortCanvases()
    {
        for (int i = 1; i < canvases.Count; i++)
        {
            var canvas = canvases[i];
            int at = i;
            for (; at > 0 && IsBehind(canvas, canvases[at - 1]); at--) canvases[at] = canvases[at - 1];
            canvases[at] = canvas;
        }
    }

    static bool IsBehind(Canvas canvas, Canvas other) => canvas.Order != other.Order
        ? canvas.Order < other.Order
        : canvas.Mode == CanvasMode.Camera && other.Mode == CanvasMode.Camera && canvas.PlaneDistance > other.PlaneDistance;
}
