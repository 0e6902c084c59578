using System.Diagnostics;
using SDL;
using SkiaSharp;
using Zorvane.Engine;
using static SDL.SDL3;
using Flags = SDL.SDL_WindowFlags;

namespace Zorvane.Desktop;

/// <summary>The window of the system and the surface in it.</summary>
sealed unsafe class GameWindow : IDisposable
{
    const float DpiAtScaleOne = 160;
    const float SameRate = 0.02f;
    /// <summary>In milliseconds.</summary>
    const int LongestFilling = 100;

    readonly IWindowSurface surface;
    readonly bool keepsPlace;
    WindowPlace place, savedPlace;
    long placedAt;
    float displayRate;
    (int Width, int Height) drawnSize;

    /// <remarks>Call <see cref="Fit"/> before anything is drawn.</remarks>
    public GameWindow(string title, bool keepsPlace)
    {
        this.keepsPlace = keepsPlace;
        place = WindowPlace.Choose(
            keepsPlace ? WindowPlace.Read() : null, ReadDisplays(), SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        savedPlace = place;
        if (OpenGlSurface.IsWorthwhile)
        {
            OpenGlSurface.PrepareWindow();
            Handle = Create(title, Flags.SDL_WINDOW_OPENGL);
        }
        if (Handle is not null && OpenGlSurface.TryCreate(Handle) is { } fast) surface = fast;
        else
        {
            Log.Info("The picture is drawn without OpenGL.");
            SDL_DestroyWindow(Handle);
            Handle = Create(title, 0);
            if (Handle is null) throw new NoWindowException();
            surface = new BitmapSurface(Handle);
        }
    }

    static bool IsOnWayland => SDL_GetCurrentVideoDriver() == "wayland";

    public SDL_Window* Handle { get; }
    public SKCanvas Canvas => surface.Canvas;
    /// <summary>True from the first picture on.</summary>
    public bool IsShown { get; private set; }
    /// <summary>False when each picture has to be drawn as a whole.</summary>
    public bool KeepsPicture => surface.KeepsPicture;
    /// <summary>Until the first picture brings it up, the window counts as there and in use.</summary>
    public bool HasFocus => !IsShown || Is(Flags.SDL_WINDOW_INPUT_FOCUS);
    public bool IsAway => IsShown && Is(Flags.SDL_WINDOW_MINIMIZED | Flags.SDL_WINDOW_HIDDEN);

    /// <summary>The seconds between two pictures: the display's own pace when it is nearly the wanted one.</summary>
    public double FrameSeconds(int wantedRate) => 1.0 / (IsPacedByDisplay(wantedRate) ? displayRate : wantedRate);

    /// <summary>True when <see cref="Present"/> waits until the display takes the picture.</summary>
    public bool IsPacedByDisplay(int wantedRate) => surface.IsPacedByDisplay && Math.Abs(displayRate / wantedRate - 1) < SameRate;

    /// <summary>Takes over the window's size. The picture has to be drawn again.</summary>
    public void Fit()
    {
        var (width, height) = ReadSize(Handle);
        if (width <= 0 || height <= 0) return;
        drawnSize = (width, height);
        surface.Resize(width, height);
        Screen.Resize(width, height, DpiAtScaleOne * SDL_GetWindowDisplayScale(Handle));
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
        displayRate = mode is null ? 0 : mode->refresh_rate;
    }

    /// <summary>Shows what was drawn; the first picture also brings up the window. False when the picture is lost.</summary>
    public bool Present()
    {
        var isFirst = !IsShown;
        var isFit = !isFirst || Show();
        var isPresented = surface.Present(Drawing.Drawn);
        if (isFirst && IsOnWayland)
        {
            // Some desktops tell only now how large the window is.
            SDL_SyncWindow(Handle);
            SDL_PumpEvents();
            isFit = ReadSize(Handle) == drawnSize;
        }
        if (isPresented && isFit) return true;
        Fit();
        return false;
    }

    /// <summary>The picture beside the title and in the system's lists of windows.</summary>
    public void SetIcon(byte[] png)
    {
        var format = SKBitmap.DecodeBounds(png) with { ColorType = SKColorType.Bgra8888, AlphaType = SKAlphaType.Unpremul };
        using var bitmap = SKBitmap.Decode(png, format);
        var icon = SDL_CreateSurfaceFrom(
            bitmap.Width, bitmap.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(Handle, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>On a display that is too small, the window gets this shape and all the room that there is.</summary>
    public void SetSize(int width, int height)
    {
        var density = SDL_GetWindowPixelDensity(Handle);
        var (wide, high) = (width / density, height / density);
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(Handle), &room))
        {
            var part = Math.Min(1, Math.Min(room.w / wide, room.h / high));
            (wide, high) = (wide * part, high * part);
            SDL_SetWindowPosition(Handle, room.x + (int)(room.w - wide) / 2, room.y + (int)(room.h - high) / 2);
        }
        SDL_SetWindowSize(Handle, (int)wide, (int)high);
    }

    public void ToggleFullScreen() => SDL_SetWindowFullscreen(Handle, !Is(Flags.SDL_WINDOW_FULLSCREEN));

    public void BringToFront()
    {
        if (Is(Flags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(Handle);
        SDL_RaiseWindow(Handle);
    }

    public void ReleaseUnused() => surface.ReleaseUnused();

    /// <summary>Remembers where the window stands, and where it stood before it filled the display.</summary>
    public void NotePlace()
    {
        placedAt = Stopwatch.GetTimestamp();
        place = place with { Maximized = Is(Flags.SDL_WINDOW_MAXIMIZED), FullScreen = Is(Flags.SDL_WINDOW_FULLSCREEN) };
        if (!IsShown || Is(Flags.SDL_WINDOW_MAXIMIZED | Flags.SDL_WINDOW_FULLSCREEN | Flags.SDL_WINDOW_MINIMIZED)) return;
        int x, y, width, height;
        SDL_GetWindowPosition(Handle, &x, &y);
        SDL_GetWindowSize(Handle, &width, &height);
        place = place with { X = x, Y = y, Width = width, Height = height };
    }

    /// <summary>
    /// Saves the place once the window has stopped moving: when the player logs out, the program may be ended before it can save anything.
    /// </summary>
    public void SavePlaceAtRest()
    {
        if (place != savedPlace && Stopwatch.GetElapsedTime(placedAt).TotalSeconds > 1) SavePlace();
    }

    public void SavePlace()
    {
        savedPlace = place;
        if (keepsPlace) DiskQueue.Add(place.Save);
    }

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(Handle);
    }

    /// <summary>False when that gave the window another size: one that fills the display does so only now.</summary>
    bool Show()
    {
        SDL_ShowWindow(Handle);
        IsShown = true;
        SDL_PumpEvents();
        return ReadSize(Handle) == drawnSize;
    }

    /// <summary>X11 shows an ordinary window first, and lets it fill the display a moment later.</summary>
    static void ShowFilled(SDL_Window* window)
    {
        var ordinary = ReadSize(window);
        SDL_ShowWindow(window);
        for (var waited = 0; waited < LongestFilling && ReadSize(window) == ordinary; waited++)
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

    /// <summary>It stands in its place, and nobody sees it until the first picture.</summary>
    SDL_Window* Create(string title, Flags kind)
    {
        var window = SDL_CreateWindow(
            title, place.Width, place.Height,
            kind | Flags.SDL_WINDOW_RESIZABLE | Flags.SDL_WINDOW_HIGH_PIXEL_DENSITY | Flags.SDL_WINDOW_HIDDEN);
        if (window is null) return null;
        SDL_SetWindowMinimumSize(window, WindowPlace.SmallestWidth, WindowPlace.SmallestHeight);
        SDL_SetWindowPosition(window, place.X, place.Y);
        if (place.Maximized) SDL_MaximizeWindow(window);
        if (place.FullScreen) SDL_SetWindowFullscreen(window, true);
        // The first picture needs the size that the window gets only when it is shown. On Wayland nobody sees it before that picture, which can
        // have no other size than the surface that is made next.
        if (IsOnWayland)
        {
            SDL_ShowWindow(window);
            SDL_SyncWindow(window);
        }
        else if ((place.Maximized || place.FullScreen) && SDL_GetCurrentVideoDriver() == "x11") ShowFilled(window);
        return window;
    }

    bool Is(Flags any) => (SDL_GetWindowFlags(Handle) & any) != 0;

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
