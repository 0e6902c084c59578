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
        var target = SDL_GetWindowSurface(window);
        var hasSize = target is not null && target->w == width && target->h == height;
        var colors = hasSize ? ColorsOf(target->format) : null;
        if (colors is null)
        {
            intermediateSurface = SDL_CreateSurface(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
            target = intermediateSurface;
            colors = SKColorType.Bgra8888;
        }

        var format = new SKImageInfo(width, height, colors.Value, SKAlphaType.Premul);
        surface = SKSurface.Create(format, target->pixels, target->pitch);
    }

    public bool Present(ReadOnlySpan<SKRectI> changes)
    {
        if (intermediateSurface is not null)
        {
            SDL_BlitSurface(intermediateSurface, null, SDL_GetWindowSurface(window), null);
        }

        var parts = stackalloc SDL_Rect[changes.Length];
        for (var i = 0; i < changes.Length; i++)
        {
            var change = changes[i];
            parts[i] = new() { x = change.Left, y = change.Top, w = change.Width, h = change.Height };
        }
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
