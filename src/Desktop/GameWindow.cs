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
    /// <summary>How long to wait for X11 to enlarge a maximised or full-screen window, in milliseconds.</summary>
    const int MaximizeTimeoutMilliseconds = 100;

    readonly IWindowSurface surface;
    readonly bool remembersPlacement;
    WindowPlacement place, savedPlace;
    long lastMovedAt;
    float displayRate;
    (int Width, int Height) drawnSize;

    /// <remarks>Call <see cref="UpdateSize"/> before drawing anything.</remarks>
    public GameWindow(string title, bool remembersPlacement)
    {
        this.remembersPlacement = remembersPlacement;
        place = WindowPlacement.Choose(
            remembersPlacement ? WindowPlacement.Read() : null, ReadDisplays(), SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        savedPlace = place;
        if (OpenGlSurface.IsPreferred)
        {
            OpenGlSurface.PrepareWindow();
            Handle = Create(title, Flags.SDL_WINDOW_OPENGL);
        }
        if (Handle is not null && OpenGlSurface.TryCreate(Handle) is { } openGlSurface) surface = openGlSurface;
        else
        {
            Log.Info("Using software rendering instead of OpenGL.");
            SDL_DestroyWindow(Handle);
            Handle = Create(title, 0);
            if (Handle is null) throw new NoWindowException();
            surface = new BitmapSurface(Handle);
        }
    }

    static bool IsOnWayland => SDL_GetCurrentVideoDriver() == "wayland";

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
    /// Returns the time between two frames, in seconds. If the display paces the frames, this depends on its refresh rate instead of
    /// <paramref name="wantedRate"/>.
    /// </summary>
    public double FrameSeconds(int wantedRate) => 1.0 / (UsesVSyncAt(wantedRate) ? displayRate : wantedRate);

    /// <summary>Whether the display paces the frames at this rate, because <see cref="Present"/> blocks until its next refresh.</summary>
    public bool UsesVSyncAt(int wantedRate) => surface.UsesVSync && Math.Abs(displayRate / wantedRate - 1) < RateTolerance;

    /// <summary>Adapts the surface and the game's screen to the current window size. Everything must be redrawn afterwards.</summary>
    public void UpdateSize()
    {
        var (width, height) = ReadSize(Handle);
        if (width <= 0 || height <= 0) return;
        drawnSize = (width, height);
        surface.Resize(width, height);
        Screen.Resize(width, height, DpiAtScaleOne * SDL_GetWindowDisplayScale(Handle));
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
        displayRate = mode is null ? 0 : mode->refresh_rate;
    }

    /// <summary>Presents the frame. The first call also makes the window visible. Returns false if the frame must be redrawn.</summary>
    public bool Present()
    {
        var isFirst = !IsShown;
        var isFit = !isFirst || Show();
        var isPresented = surface.Present(Drawing.ChangedAreas);
        if (isFirst && IsOnWayland)
        {
            // Some desktops report the actual window size only after the first frame has been presented.
            SDL_SyncWindow(Handle);
            SDL_PumpEvents();
            isFit = ReadSize(Handle) == drawnSize;
        }
        if (isPresented && isFit) return true;
        UpdateSize();
        return false;
    }

    /// <summary>Sets the icon for the title bar and the taskbar.</summary>
    public void SetIcon(byte[] png)
    {
        var format = SKBitmap.DecodeBounds(png) with { ColorType = SKColorType.Bgra8888, AlphaType = SKAlphaType.Unpremul };
        using var bitmap = SKBitmap.Decode(png, format);
        var icon = SDL_CreateSurfaceFrom(
            bitmap.Width, bitmap.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(Handle, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>
    /// Resizes the window and, if the system allows it, centres it on its display. A size that does not fit there is scaled down.
    /// </summary>
    public void SetSize(int width, int height)
    {
        var density = SDL_GetWindowPixelDensity(Handle);
        var (wide, high) = (width / density, height / density);
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(Handle), &room))
        {
            var scale = Math.Min(1, Math.Min(room.w / wide, room.h / high));
            (wide, high) = (wide * scale, high * scale);
            SDL_SetWindowPosition(Handle, room.x + (int)(room.w - wide) / 2, room.y + (int)(room.h - high) / 2);
        }
        SDL_SetWindowSize(Handle, (int)wide, (int)high);
    }

    public void ToggleFullScreen() => SDL_SetWindowFullscreen(Handle, !HasAnyFlag(Flags.SDL_WINDOW_FULLSCREEN));

    public void BringToFront()
    {
        if (HasAnyFlag(Flags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(Handle);
        SDL_RaiseWindow(Handle);
    }

    public void ReleaseUnused() => surface.ReleaseUnused();

    /// <summary>
    /// Records whether the window is maximised or full screen. If it is in its normal state, also records its position and size.
    /// </summary>
    public void CapturePlacement()
    {
        lastMovedAt = Stopwatch.GetTimestamp();
        place = place with { Maximized = HasAnyFlag(Flags.SDL_WINDOW_MAXIMIZED), FullScreen = HasAnyFlag(Flags.SDL_WINDOW_FULLSCREEN) };
        if (!IsShown || HasAnyFlag(Flags.SDL_WINDOW_MAXIMIZED | Flags.SDL_WINDOW_FULLSCREEN | Flags.SDL_WINDOW_MINIMIZED)) return;
        int x, y, width, height;
        SDL_GetWindowPosition(Handle, &x, &y);
        SDL_GetWindowSize(Handle, &width, &height);
        place = place with { X = x, Y = y, Width = width, Height = height };
    }

    /// <summary>
    /// Saves the placement once the window has stopped moving. Saving it only on exit would not be enough, because the system may kill the
    /// program at logout.
    /// </summary>
    public void SavePlacementWhenSettled()
    {
        if (place != savedPlace && Stopwatch.GetElapsedTime(lastMovedAt).TotalSeconds > 1) SavePlacement();
    }

    public void SavePlacement()
    {
        savedPlace = place;
        if (remembersPlacement) DiskQueue.Add(place.Save);
    }

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(Handle);
    }

    /// <summary>Makes the window visible. Returns false if this changed its size, for example because it opened maximised.</summary>
    bool Show()
    {
        SDL_ShowWindow(Handle);
        IsShown = true;
        SDL_PumpEvents();
        return ReadSize(Handle) == drawnSize;
    }

    /// <summary>Shows the window and waits briefly for X11 to enlarge it, which happens shortly after it appears.</summary>
    static void ShowMaximized(SDL_Window* window)
    {
        var ordinary = ReadSize(window);
        SDL_ShowWindow(window);
        for (var waited = 0; waited < MaximizeTimeoutMilliseconds && ReadSize(window) == ordinary; waited++)
        {
            SDL_Delay(1);
            SDL_PumpEvents();
        }
    }

    static (int Width, int Height) ReadSize(SDL_Window* window)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (width, height);
    }

    /// <summary>Creates the window at its saved or default position. It usually stays invisible until the first frame.</summary>
    SDL_Window* Create(string title, Flags kind)
    {
        var window = SDL_CreateWindow(
            title, place.Width, place.Height,
            kind | Flags.SDL_WINDOW_RESIZABLE | Flags.SDL_WINDOW_HIGH_PIXEL_DENSITY | Flags.SDL_WINDOW_HIDDEN);
        if (window is null) return null;
        SDL_SetWindowMinimumSize(window, WindowPlacement.MinWidth, WindowPlacement.MinHeight);
        SDL_SetWindowPosition(window, place.X, place.Y);
        if (place.Maximized) SDL_MaximizeWindow(window);
        if (place.FullScreen) SDL_SetWindowFullscreen(window, true);
        // On Wayland, show the window now to get its actual size. It stays invisible until the first frame is presented.
        if (IsOnWayland)
        {
            SDL_ShowWindow(window);
            SDL_SyncWindow(window);
        }
        else if ((place.Maximized || place.FullScreen) && SDL_GetCurrentVideoDriver() == "x11") ShowMaximized(window);
        return window;
    }

    bool HasAnyFlag(Flags flags) => (SDL_GetWindowFlags(Handle) & flags) != 0;

    static List<(int X, int Y, int Width, int Height)> ReadDisplays()
    {
        using var displays = SDL_GetDisplays();
        var found = new List<(int, int, int, int)>();
        for (var i = 0; i < (displays?.Count ?? 0); i++)
        {
            SDL_Rect area;
            if (SDL_GetDisplayUsableBounds(displays![i], &area)) found.Add((area.x, area.y, area.w, area.h));
        }
        return found;
    }
}
