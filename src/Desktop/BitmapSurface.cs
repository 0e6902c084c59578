using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Renders on the CPU, directly into the window's pixel buffer if possible.</summary>
sealed unsafe class BitmapSurface : IWindowSurface
{
    readonly SDL_Window* window;
    SKSurface? surface;
    /// <summary>
    /// Used if the window's own buffer cannot be drawn on directly, otherwise null. <see cref="Present"/> copies it to
    /// the window.
    /// </summary>
    SDL_Surface* intermediateSurface;

    public BitmapSurface(SDL_Window* window)
    {
        this.window = window;
        // Turn off acceleration, otherwise SDL may use OpenGL and recreate the window at a different position.
        SDL_SetHintWithPriority(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        // Fail now if SDL cannot present frames, for example on Wayland without EGL. Otherwise, the game would run in
        // an invisible window.
        if (SDL_GetWindowSurface(window) is null) throw new NoWindowException();
    }

    public SKCanvas Canvas => surface!.Canvas;
    public bool UsesVSync => false;
    public bool PreservesContent => true;

    public void Resize(int width, int height)
    {
        Release();
        // SDL replaces the window's pixel buffer whenever the window is resized.
        var shown = SDL_GetWindowSurface(window);
        if (shown is null || shown->w != width || shown->h != height || ColorsOf(shown->format) is not { } colors)
        {
            intermediateSurface = SDL_CreateSurface(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
            shown = intermediateSurface;
            colors = SKColorType.Bgra8888;
        }
        surface = SKSurface.Create(new SKImageInfo(width, height, colors, SKAlphaType.Premul), shown->pixels, shown->pitch);
    }

    public bool Present(ReadOnlySpan<SKRectI> changes)
    {
        if (intermediateSurface is not null) SDL_BlitSurface(intermediateSurface, null, SDL_GetWindowSurface(window), null);
        var parts = stackalloc SDL_Rect[changes.Length];
        for (var i = 0; i < changes.Length; i++)
            parts[i] = new() { x = changes[i].Left, y = changes[i].Top, w = changes[i].Width, h = changes[i].Height };
        return SDL_UpdateWindowSurfaceRects(window, parts, changes.Length);
    }

    public void ReleaseUnused() { }

    public void Dispose()
    {
        Release();
        SDL_DestroyWindowSurface(window);
    }

    static SKColorType? ColorsOf(SDL_PixelFormat format) => format switch
    {
        SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
        _ => null,
    };

    void Release()
    {
        surface?.Dispose();
        SDL_DestroySurface(intermediateSurface);
        intermediateSurface = null;
    }
}
