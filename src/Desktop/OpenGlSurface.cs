using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Renders with OpenGL, usually on a GPU.</summary>
sealed unsafe class OpenGlSurface : IWindowSurface
{
    const uint Rgba8 = 0x8058;
    const uint Renderer = 0x1F01;
    const int StencilBits = 8;
    const long MaxCacheBytes = 64 << 20;

    /// <summary>
    /// Looks up OpenGL and EGL functions separately, because on X11 the lookup for OpenGL returns unusable pointers for
    /// EGL functions.
    /// </summary>
    static readonly GRGlGetProcedureAddressDelegate findFunction = static name =>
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

        context.SetResourceCacheLimit(MaxCacheBytes);
        UsesVSync = SDL_GL_SetSwapInterval(1);
    }

    public SKCanvas Canvas => surface!.Canvas;
    public bool UsesVSync { get; }
    public bool PreservesContent => false;

    /// <summary>
    /// Whether to try OpenGL first. By default, this depends on whether there is a GPU; SDL_FRAMEBUFFER_ACCELERATION
    /// overrides it. Without a GPU, OpenGL is emulated on the CPU, which needs more memory and processing time than
    /// <see cref="BitmapSurface"/>.
    /// </summary>
    public static bool IsPreferred => AccelerationHint ?? HasGraphicsCard;

    /// <summary>The value of SDL_FRAMEBUFFER_ACCELERATION, or null if it is not set.</summary>
    static bool? AccelerationHint => SDL_GetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION) is { } hint ? hint != "0" : null;

    /// <summary>
    /// Whether there seems to be a GPU. Looks for a device file, because querying OpenGL would load the entire library.
    /// Only Linux machines are expected to lack a GPU.
    /// </summary>
    static bool HasGraphicsCard =>
        !OperatingSystem.IsLinux() || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg") || HasRenderNode;

    static bool HasRenderNode =>
        Directory.Exists("/dev/dri") && Directory.EnumerateFiles("/dev/dri", "renderD*").Any();

    /// <summary>Sets the OpenGL attributes of the window. Must be called before the window is created.</summary>
    public static void PrepareWindow() => SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);

    /// <summary>
    /// Creates the surface. Returns null if OpenGL does not work, or if llvmpipe emulates it on the CPU and
    /// SDL_FRAMEBUFFER_ACCELERATION is not set.
    /// </summary>
    public static OpenGlSurface? TryCreate(SDL_Window* window)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl is null) return null;

        var isTooSlow = AccelerationHint is null && IsSoftwareRendered();
        // Retry with our own function lookup, because the default one does not support Wayland.
        var api = isTooSlow ? null : GRGlInterface.Create() ?? GRGlInterface.Create(findFunction);
        var context = api is null ? null : GRContext.CreateGl(api);
        if (context is not null) return new(window, gl, api!, context);

        api?.Dispose();
        SDL_GL_DestroyContext(gl);
        return null;
    }

    /// <summary>
    /// Whether llvmpipe emulates OpenGL on the CPU. The check for a device file is not enough, because some virtual
    /// machines have such a file but no GPU.
    /// </summary>
    static bool IsSoftwareRendered()
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        if (getString is null) return false;

        var renderer = Marshal.PtrToStringUTF8(getString(Renderer));
        return renderer is not null && renderer.StartsWith("llvmpipe", StringComparison.Ordinal);
    }

    public void Resize(int width, int height)
    {
        surface?.Dispose();
        target?.Dispose();
        target = new(width, height, sampleCount: 0, StencilBits, new GRGlFramebufferInfo(fboId: 0, Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public bool Present(ReadOnlySpan<SKRectI> changes)
    {
        context.Flush();
        SDL_GL_SwapWindow(window);
        return true;
    }

    public void ReleaseUnused() => context.PurgeUnlockedResources(scratchResourcesOnly: false);

    public void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        api.Dispose();
        SDL_GL_DestroyContext(gl);
    }
}
