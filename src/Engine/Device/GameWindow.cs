using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Vorsk.Engine;

/// <summary>
/// The one window: OpenGL for 3D and Skia for everything flat, on the same context. Both draw into a picture that
/// survives from frame to frame, so a frame may draw only what changed.
/// </summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    /// <summary>
    /// The size that it was to open with, and the one that it got: GNOME at times takes the title bar off the height. Nobody
    /// chose that, and from start to start it would add up.
    /// </summary>
    readonly ((int Width, int Height) Asked, (int Width, int Height) Given) opened;

    RenderTarget picture;
    EdgeSoftener? softener;
    bool canvasOpen;

    public GameWindow(WindowSettings settings)
    {
        KeepFreedMemory();
        OwnSize = (settings.Width, settings.Height);
        // The system takes longer to open a window.
        var emblem = Task.Run(DrawEmblem);
        StartVideo(settings.Offscreen);
        window = CreateWindow(settings);
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        opened = (OwnSize, (width, height));
        SetIcon(emblem.GetAwaiter().GetResult());
        context = SDL_GL_CreateContext(window);
        if (context == null)
        {
            // Mesa can also draw without the card, as on machines whose card is too old.
            string wayOut = OperatingSystem.IsLinux() ? " To play without the card, run it as: LIBGL_ALWAYS_SOFTWARE=1 ./play ..." : "";
            throw new DeviceException($"This machine offers no OpenGL 3.3, which Vorsk draws with ({SDL_GetError()}).{wayOut}");
        }

        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        // Skia crashes when it is handed an egl function.
        using var skiaGl = GRGlInterface.CreateOpenGl(static name =>
            name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        Skia = GRContext.CreateGl(skiaGl);
        SDL_GL_SetSwapInterval(1);
        Input = new Input
        {
            Layout = NameKey,
            Copied = SDL_GetClipboardText,
            Copy = static text => SDL_SetClipboardText(text),
        };
        FitPicture();
    }

    public GL Gl { get; }
    public GRContext Skia { get; }
    public Input Input { get; }

    /// <summary>Size of the picture in pixels.</summary>
    public int Width => picture.Width;
    public int Height => picture.Height;

    /// <summary>The size in window points that it has, or goes back to, when it doesn't fill the screen.</summary>
    public (int Width, int Height) OwnSize { get => field == opened.Given ? opened.Asked : field; private set; }

    /// <summary>Pixels per window point: 2 on a screen of double density.</summary>
    public float Density => SDL_GetWindowPixelDensity(window);

    /// <summary>Whether the edges of what doesn't cover the picture are smoothed when it is shown.</summary>
    internal bool SoftensEdges { get; set; }

    /// <summary>
    /// Starts drawing 3D: binds the target (the window's picture by default) and undoes the state that Skia left.
    /// </summary>
    /// <returns>The target's framebuffer. A driver that works on a thread of its own would wait for that to tell it.</returns>
    public uint Begin3D(RenderTarget? target = null)
    {
        FlushCanvas();
        target ??= picture;
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, target.Framebuffer);
        Gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        Gl.DepthMask(true);
        Gl.ColorMask(true, true, true, true);
        Gl.StencilMask(0xFF);
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthFunc(DepthFunction.Less);
        Gl.Disable(EnableCap.ScissorTest);
        Gl.Disable(EnableCap.StencilTest);
        Gl.Disable(EnableCap.Blend);
        Gl.Disable(EnableCap.CullFace);
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.BindSampler(0, 0);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        Gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        return target.Framebuffer;
    }

    /// <summary>Starts drawing 2D over what the picture already holds; one unit is one pixel, y points down.</summary>
    public SKCanvas BeginCanvas()
    {
        if (!canvasOpen) Skia.ResetContext();
        canvasOpen = true;
        return picture.Surface.Canvas;
    }

    /// <summary>Shows the picture.</summary>
    public void Present()
    {
        FlushCanvas();
        Gl.Disable(EnableCap.ScissorTest);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Framebuffer);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        if (SoftensEdges) (softener ??= new(Gl)).Copy(picture);
        else
        {
            Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit,
                BlitFramebufferFilter.Nearest);
        }
        SDL_GL_SwapWindow(window);
    }

    /// <summary>The picture as it stands.</summary>
    public SKBitmap Capture()
    {
        FlushCanvas();
        using var upsideDown = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgb888x, SKAlphaType.Opaque));
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, picture.Framebuffer);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
        Gl.PixelStore(PixelStoreParameter.PackRowLength, 0);
        Gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)upsideDown.GetPixels());
        var upright = new SKBitmap(upsideDown.Info);
        for (int row = 0; row < Height; row++)
            upsideDown.GetPixelSpan().Slice((Height - 1 - row) * upsideDown.RowBytes, upsideDown.RowBytes)
                .CopyTo(new Span<byte>((byte*)upright.GetPixels() + row * upright.RowBytes, upright.RowBytes));
        return upright;
    }

    public void SavePng(string path)
    {
        using var bitmap = Capture();
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    public void Dispose()
    {
        softener?.Dispose();
        picture.Dispose();
        Skia.Dispose();
        Gl.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SystemParts.Close(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    void FlushCanvas()
    {
        if (canvasOpen) Skia.Flush();
        canvasOpen = false;
    }

    /// <summary>Has a picture of the window's size. Opening one is reported as a change of its size, too.</summary>
    [MemberNotNull(nameof(picture))]
    void FitPicture()
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        if (!FullScreen && !Maximised) OwnSize = (width, height);
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        if (picture is { } former)
        {
            if ((former.Width, former.Height) == (width, height)) return;
            former.Dispose();
            // It would keep what was drawn for each size on the way to this one.
            Skia.PurgeUnlockedResources(scratchResourcesOnly: false);
        }
        picture = new(Gl, Skia, width, height);
    }

    static void StartVideo(bool offscreen)
    {
        // Else task bars and volume controls call the game "dotnet".
        SDL_SetAppMetadata("Vorsk", null, "Vorsk");
        if (offscreen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        // Wayland needs this folder, and would complain on the console that there is none.
        else if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        // XInput2 tells fingers apart, but loses a notch of the wheel each time the mouse comes to the window, and some window
        // managers of X11 have every click reported twice with it: only a touch screen under Wayland is worth that.
        if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null || !HasTouchScreen())
            SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // A finger would press once by itself and once more as a mouse, and a pen as a mouse and as a finger.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // The click that brings the window to the front counts as any other.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // Keys are named by their digits and Latin letters, which stand on keyboards of other scripts too.
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "french_numbers,latin_letters"u8);
        if (ReadsCompositions()) SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        if (!SystemParts.Open(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new DeviceException(
                "There is no display to open a window on; to run without one, set SDL_VIDEO_DRIVER=offscreen.");
    }

    /// <summary>Linux gives this property alone to what is touched where it shows its picture.</summary>
    static bool HasTouchScreen()
    {
        const string devices = "/proc/bus/input/devices";
        return File.Exists(devices) && File.ReadLines(devices).Contains("B: PROP=2");
    }

    /// <summary>
    /// Whether text fields can show a word that an input method still works on. X11 hands it on in the program's own encoding,
    /// which .NET leaves at ASCII, and would never come to the end of any other letter.
    /// </summary>
    static bool ReadsCompositions()
    {
        const int characterType = 0;
        return !OperatingSystem.IsLinux() || setlocale(characterType, "C.UTF-8") != 0;
    }

    static SDL_Window* CreateWindow(WindowSettings settings)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (settings.FullScreen) flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        if (settings.Maximised) flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        var window = SDL_CreateWindow(settings.Title, settings.Width, settings.Height, flags);
        if (window == null) throw new DeviceException($"No window could be opened ({SDL_GetError()}).");
        // Were it shown already, a maximised window would lose its size by this under Wayland.
        SDL_SetWindowMinimumSize(window, WindowSettings.LeastSide, WindowSettings.LeastSide);
        SDL_ShowWindow(window);
        return window;
    }

    /// <summary>The emblem with an ink rim, as the title shows it.</summary>
    static SKBitmap DrawEmblem()
    {
        var picture = new SKBitmap(new SKImageInfo(128, 128, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var surface = SKSurface.Create(picture.Info.WithAlphaType(SKAlphaType.Premul));
        using var paint = new SKPaint();
        if (new Icons().Find("emblem") is { } emblem)
            new IconSprite(emblem).With(SKColors.White, rim: 5).Paint(surface.Canvas, SKRect.Create(8, 3, 112, 112), paint);
        surface.ReadPixels(picture.Info, picture.GetPixels(), picture.RowBytes, 0, 0);
        return picture;
    }

    /// <summary>Task bars and lists of windows show it.</summary>
    void SetIcon(SKBitmap picture)
    {
        var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, picture.GetPixels(),
            picture.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
        picture.Dispose();
    }

    /// <summary>
    /// glibc gives freed memory back to the system every frame, and the software renderer asks for it again at once:
    /// frames take five times as long without these two limits.
    /// </summary>
    static void KeepFreedMemory()
    {
        const int trimThreshold = -1, topPad = -2;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(trimThreshold, 256 << 20);
            mallopt(topPad, 64 << 20);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, without this habit.
        }
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint setlocale(int category, string locale);

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);
}
