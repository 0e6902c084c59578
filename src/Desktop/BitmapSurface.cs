using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Draws with the processor and copies the picture into the window.</summary>
sealed unsafe class BitmapSurface : IWindowSurface
{
    readonly SDL_Window* window;
    SKBitmap? bitmap;
    SKCanvas? canvas;
    SDL_Surface* pixels;

    public BitmapSurface(SDL_Window* window)
    {
        this.window = window;
        // Else the system may try OpenGL again, in a new window that stands elsewhere.
        SDL_SetHintWithPriority(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
    }

    public SKCanvas Canvas => canvas!;
    public bool IsPacedByDisplay => false;

    public void Resize(int width, int height)
    {
        Release();
        bitmap = new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        canvas = new(bitmap);
        pixels = SDL_CreateSurfaceFrom(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, bitmap.GetPixels(), bitmap.RowBytes);
    }

    public void Present()
    {
        // The window's own surface is replaced at every change of its size.
        var shown = SDL_GetWindowSurface(window);
        if (shown is null) return;
        SDL_BlitSurface(pixels, null, shown, null);
        SDL_UpdateWindowSurface(window);
    }

    public void ReleaseUnused() { }

    public void Dispose()
    {
        Release();
        SDL_DestroyWindowSurface(window);
    }

    void Release()
    {
        SDL_DestroySurface(pixels);
        pixels = null;
        canvas?.Dispose();
        bitmap?.Dispose();
    }
}
