using System.Diagnostics;
using SDL;
using SkiaSharp;
using Zorvane.Engine;
using static SDL.SDL3;
using Flags = SDL.SDL_WindowFlags;

namespace Zorvane.Desktop;

/// <summary>The system window and the surface that the game draws on.</summary>
sealed unsafe class GameWindow : IDisposable
{
    const float DpiAtScaleOne = 160;
    const float RateTolerance = 0.02f;
    /// <summary>How long to wait for X11 to enlarge a maximised or full-screen window.</summary>
    const int EnlargeTimeoutMilliseconds = 100;

    readonly IWindowSurface surface;
    readonly bool remembersPlacement;

    WindowPlacement placement;
    WindowPlacement savedPlacement;
    long lastMovedAt;
    float displayRate;
    (int Width, int Height) drawnSize;

    /// <remarks>Call <see cref="UpdateSize"/> before drawing anything.</remarks>
    public GameWindow(string title, bool remembersPlacement)
    {
        this.remembersPlacement = remembersPlacement;
        placement = ChoosePlacement();
        savedPlacement = placement;

        if (OpenGlSurface.IsPreferred)
        {
            OpenGlSurface.PrepareWindow();
            Handle = Create(title, Flags.SDL_WINDOW_OPENGL);
            var openGlSurface = Handle is null ? null : OpenGlSurface.TryCreate(Handle);
            if (openGlSurface is not null)
            {
                surface = openGlSurface;
                return;
            }
        }

        Log.Info("Using software rendering instead of OpenGL.");
        SDL_DestroyWindow(Handle);
        Handle = Create(title, extraFlags: 0);
        if (Handle is null) throw new NoWindowException();
        surface = new BitmapSurface(Handle);
    }

    public SDL_Window* Handle { get; }

    public SKCanvas Canvas => surface.Canvas;

    /// <summary>Whether <see cref="Present"/> has been called.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Whether the last frame is preserved, so that only changes have to be drawn.</summary>
    public bool PreservesContent => surface.PreservesContent;

    /// <summary>Whether the window has keyboard focus. Also true until the window is shown.</summary>
    public bool HasFocus => !IsShown || HasAnyFlag(Flags.SDL_WINDOW_INPUT_FOCUS);

    public bool IsMinimizedOrHidden => IsShown && HasAnyFlag(Flags.SDL_WINDOW_MINIMIZED | Flags.SDL_WINDOW_HIDDEN);

    /// <summary>
    /// Returns the time between two frames, in seconds. If the display paces the frames, this depends on its refresh
    /// rate instead of <paramref name="wantedRate"/>.
    /// </summary>
    public double FrameSeconds(int wantedRate)
    {
        var rate = UsesVSyncAt(wantedRate) ? displayRate : wantedRate;
        return 1.0 / rate;
    }

    /// <summary>
    /// Whether the display paces the frames at this rate, because <see cref="Present"/> blocks until its next refresh.
    /// </summary>
    public bool UsesVSyncAt(int wantedRate) =>
        surface.UsesVSync && Math.Abs(displayRate / wantedRate - 1) < RateTolerance;

    /// <summary>Adapts the surface and the game's screen to the current window size, and redraws everything.</summary>
    public void UpdateSize()
    {
        Drawing.RequestFullRedraw();
        var (width, height) = ReadSize(Handle);
        if (width <= 0 || height <= 0) return;

        drawnSize = (width, height);
        surface.Resize(width, height);
        Screen.Resize(width, height, dpi: DpiAtScaleOne * SDL_GetWindowDisplayScale(Handle));

        var displayMode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
        displayRate = displayMode is null ? 0 : displayMode->refresh_rate;
    }

    /// <summary>
    /// Presents the frame. The first call also makes the window visible. If the surface has lost the frame or changed its
    /// size, everything will be redrawn.
    /// </summary>
    public void Present()
    {
        var isComplete = IsShown ? surface.Present(Drawing.RedrawnParts) : PresentFirstFrame();
        if (!isComplete) UpdateSize();
    }

    /// <summary>Sets the icon for the title bar and the taskbar.</summary>
    public void SetIcon(byte[] png)
    {
        var format = SKBitmap.DecodeBounds(png) with
        {
            ColorType = SKColorType.Bgra8888,
            AlphaType = SKAlphaType.Unpremul,
        };
        using var bitmap = SKBitmap.Decode(png, format);

        var icon = SDL_CreateSurfaceFrom(
            bitmap.Width,
            bitmap.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888,
            bitmap.GetPixels(),
            bitmap.RowBytes);
        SDL_SetWindowIcon(Handle, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>
    /// Resizes the window to a size in pixels and, if the system allows it, centres it on its display. A size that does
    /// not fit there is scaled down.
    /// </summary>
    public void SetSize(int width, int height)
    {
        // SDL measures windows in points, which can be larger than pixels.
        var pixelsPerPoint = SDL_GetWindowPixelDensity(Handle);
        var windowWidth = width / pixelsPerPoint;
        var windowHeight = height / pixelsPerPoint;

        SDL_Rect display;
        if (SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(Handle), &display))
        {
            var scale = Math.Min(1, Math.Min(display.w / windowWidth, display.h / windowHeight));
            windowWidth *= scale;
            windowHeight *= scale;

            var left = display.x + (int)(display.w - windowWidth) / 2;
            var top = display.y + (int)(display.h - windowHeight) / 2;
            SDL_SetWindowPosition(Handle, left, top);
        }
        SDL_SetWindowSize(Handle, (int)windowWidth, (int)windowHeight);
    }

    public void ToggleFullScreen() => SDL_SetWindowFullscreen(Handle, !HasAnyFlag(Flags.SDL_WINDOW_FULLSCREEN));

    public void BringToFront()
    {
        if (HasAnyFlag(Flags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(Handle);
        SDL_RaiseWindow(Handle);
    }

    public void ReleaseUnused() => surface.ReleaseUnused();

    /// <summary>
    /// Records whether the window is maximised or full screen. If it is in its normal state, also records its position
    /// and size.
    /// </summary>
    public void CapturePlacement()
    {
        lastMovedAt = Stopwatch.GetTimestamp();
        placement = placement with
        {
            Maximized = HasAnyFlag(Flags.SDL_WINDOW_MAXIMIZED),
            FullScreen = HasAnyFlag(Flags.SDL_WINDOW_FULLSCREEN),
        };

        const Flags notNormal = Flags.SDL_WINDOW_MAXIMIZED | Flags.SDL_WINDOW_FULLSCREEN | Flags.SDL_WINDOW_MINIMIZED;
        if (!IsShown || HasAnyFlag(notNormal)) return;

        int x;
        int y;
        SDL_GetWindowPosition(Handle, &x, &y);
        int width;
        int height;
        SDL_GetWindowSize(Handle, &width, &height);
        placement = placement with { X = x, Y = y, Width = width, Height = height };
    }

    /// <summary>
    /// Saves the placement once the window has stopped moving. Saving it only on exit would not be enough, because the
    /// system may kill the program at logout.
    /// </summary>
    public void SavePlacementWhenSettled()
    {
        if (placement == savedPlacement) return;
        if (Stopwatch.GetElapsedTime(lastMovedAt).TotalSeconds > 1) SavePlacement();
    }

    public void SavePlacement()
    {
        savedPlacement = placement;
        if (remembersPlacement) DiskQueue.Add(placement.Save);
    }

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(Handle);
    }

    WindowPlacement ChoosePlacement()
    {
        var remembered = remembersPlacement ? WindowPlacement.Read() : null;
        var displays = ReadDisplays();
        var scale = SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay());
        return WindowPlacement.Choose(remembered, displays, scale);
    }

    /// <summary>Returns the area of each display that windows can use.</summary>
    static List<(int X, int Y, int Width, int Height)> ReadDisplays()
    {
        using var displays = SDL_GetDisplays();
        if (displays is null) return [];

        var areas = new List<(int X, int Y, int Width, int Height)>();
        for (var i = 0; i < displays.Count; i++)
        {
            SDL_Rect area;
            if (SDL_GetDisplayUsableBounds(displays[i], &area)) areas.Add((area.x, area.y, area.w, area.h));
        }
        return areas;
    }

    /// <summary>
    /// Creates the window at its saved or default position. It usually stays invisible until the first frame.
    /// </summary>
    SDL_Window* Create(string title, Flags extraFlags)
    {
        var flags = extraFlags
            | Flags.SDL_WINDOW_RESIZABLE
            | Flags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | Flags.SDL_WINDOW_HIDDEN;
        var window = SDL_CreateWindow(title, placement.Width, placement.Height, flags);
        if (window is null) return null;

        SDL_SetWindowMinimumSize(window, WindowPlacement.MinWidth, WindowPlacement.MinHeight);
        SDL_SetWindowPosition(window, placement.X, placement.Y);
        if (placement.Maximized) SDL_MaximizeWindow(window);
        if (placement.FullScreen) SDL_SetWindowFullscreen(window, true);

        var isEnlarged = placement.Maximized || placement.FullScreen;
        if (IsOnWayland)
        {
            // Show the window now to get its actual size. It stays invisible until the first frame is presented.
            SDL_ShowWindow(window);
            SDL_SyncWindow(window);
        }
        else if (isEnlarged && IsOnX11)
        {
            ShowEnlarged(window);
        }
        return window;
    }

    static bool IsOnWayland => SDL_GetCurrentVideoDriver() == "wayland";

    static bool IsOnX11 => SDL_GetCurrentVideoDriver() == "x11";

    /// <summary>
    /// Shows the window and waits briefly for X11 to enlarge it, which happens shortly after it appears.
    /// </summary>
    static void ShowEnlarged(SDL_Window* window)
    {
        var originalSize = ReadSize(window);
        SDL_ShowWindow(window);

        for (var waited = 0; waited < EnlargeTimeoutMilliseconds; waited++)
        {
            if (ReadSize(window) != originalSize) return;
            SDL_Delay(1);
            SDL_PumpEvents();
        }
    }

    /// <summary>Returns the size of the window's content in pixels.</summary>
    static (int Width, int Height) ReadSize(SDL_Window* window)
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (width, height);
    }

    bool HasAnyFlag(Flags flags) => (SDL_GetWindowFlags(Handle) & flags) != 0;

    /// <summary>
    /// Makes the window visible and presents the frame. Returns false if the frame must be redrawn, for example because
    /// the window has opened maximised and is now larger.
    /// </summary>
    bool PresentFirstFrame()
    {
        SDL_ShowWindow(Handle);
        IsShown = true;
        SDL_PumpEvents();
        var hasDrawnSize = ReadSize(Handle) == drawnSize;

        var isPresented = surface.Present(Drawing.RedrawnParts);

        if (IsOnWayland)
        {
            // Some desktops report the actual window size only after the first frame has been presented.
            SDL_SyncWindow(Handle);
            SDL_PumpEvents();
            hasDrawnSize = ReadSize(Handle) == drawnSize;
        }
        return isPresented && hasDrawnSize;
    }
}
