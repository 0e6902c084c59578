using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Draws with the graphics card.</summary>
sealed unsafe class OpenGlSurface : IWindowSurface
{
    const uint Rgba8 = 0x8058, Renderer = 0x1F01;
    const int StencilBits = 8;
    const long LargestCache = 64 << 20;

    /// <summary>On X11 a function of EGL would be found, but not work.</summary>
    static readonly GRGlGetProcedureAddressDelegate find = static name =>
        name.StartsWith("egl", StringComparison.Ordinal) ? SDL_EGL_GetProcAddress(name) : SDL_GL_GetProcAddress(name);

    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRGlInterface api;
    readonly GRContext context;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    OpenGlSurface(SDL_Window* window, SDL_GLContextState* gl, GRGlInterface api, GRContext context)
    {
        this.window = window;
        this.gl = gl;
        this.api = api;
        this.context = context;
        context.SetResourceCacheLimit(LargestCache);
        IsPacedByDisplay = SDL_GL_SetSwapInterval(1);
    }

    public SKCanvas Canvas => surface!.Canvas;
    public bool IsPacedByDisplay { get; }
    public bool KeepsPicture => false;

    /// <summary>
    /// True with a graphics card, or when SDL_FRAMEBUFFER_ACCELERATION asks for it. Without a card the processor would have to play one,
    /// which takes twice the memory and several times the work of drawing by itself.
    /// </summary>
    public static bool IsWorthwhile => Wish ?? HasGraphicsCard;

    static bool? Wish => SDL_GetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION) is { } wish ? wish != "0" : null;

    /// <summary>Looks for the card's device, as asking OpenGL would load all of it. Other systems than Linux always have one.</summary>
    static bool HasGraphicsCard => !OperatingSystem.IsLinux() || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg")
        || (Directory.Exists("/dev/dri") && Directory.EnumerateFiles("/dev/dri", "renderD*").Any());

    /// <summary>Call it before the window is made.</summary>
    public static void PrepareWindow() => SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);

    /// <summary>Null when this machine cannot draw with OpenGL.</summary>
    public static OpenGlSurface? TryCreate(SDL_Window* window)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl is null) return null;
        // The first way knows nothing of Wayland.
        var api = Wish is null && IsPlayedByProcessor() ? null : GRGlInterface.Create() ?? GRGlInterface.Create(find);
        var context = api is null ? null : GRContext.CreateGl(api);
        if (context is not null) return new(window, gl, api!, context);
        api?.Dispose();
        SDL_GL_DestroyContext(gl);
        return null;
    }

    /// <summary>Some virtual machines have the device of a card and no card.</summary>
    static bool IsPlayedByProcessor()
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        return getString is not null
            && Marshal.PtrToStringUTF8(getString(Renderer))?.StartsWith("llvmpipe", StringComparison.Ordinal) is true;
    }

    public void Resize(int width, int height)
    {
        surface?.Dispose();
        target?.Dispose();
        target = new(width, height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public bool Present(ReadOnlySpan<SKRectI> drawn)
    {
        context.Flush();
        SDL_GL_SwapWindow(window);
        return true;
    }

    public void ReleaseUnused() => context.PurgeUnlockedResources(false);

    public void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        api.Dispose();
        SDL_GL_DestroyContext(gl);
    }
}
