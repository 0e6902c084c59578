using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// The viewport: the part of the window that shows the game, in physical pixels. If the window is too wide or too
/// narrow for the game, margins remain around the viewport.
/// </summary>
public static class Screen
{
    /// <summary>The viewport's height in world units.</summary>
    internal const float WorldHeight = 10;

    static int windowWidth = 1080;
    static int windowHeight = 1920;

    // The cached result of FindScaler, and the version of the hierarchy that it is based on.
    static CanvasScaler? scaler;
    static long searchedVersion = -1;

    static Screen() => Statics.OnReset(static () =>
    {
        scaler = null;
        searchedVersion = -1;
        Covered = default;
    });

    /// <summary>The viewport's width. It is less than that of the window if the window is too wide.</summary>
    public static int Width
    {
        get
        {
            var maxAspect = FindScaler()?.MaxAspect ?? CanvasScaler.DefaultMaxAspect;
            return Math.Clamp((int)MathF.Round(windowHeight * maxAspect), 1, windowWidth);
        }
    }

    /// <summary>The viewport's height. It is less than that of the window if the window is too narrow.</summary>
    public static int Height
    {
        get
        {
            var minAspect = FindScaler()?.MinAspect ?? CanvasScaler.DefaultMinAspect;
            return Math.Clamp((int)MathF.Round(windowWidth / minAspect), 1, windowHeight);
        }
    }

    public static float Dpi { get; private set; } = 160;

    /// <summary>
    /// The height in pixels of the strips at the top and bottom of the viewport that the device obscures, for example
    /// with a notch. A window has no such strips, so both values are zero unless they are set to simulate a phone.
    /// </summary>
    public static (int Top, int Bottom) Covered { get; set; }

    /// <summary>The part of the viewport that is not obscured by the device.</summary>
    public static Area SafeArea => new(0, Covered.Bottom, Width, Height - Covered.Bottom - Covered.Top);

    /// <summary>The viewport's width in world units.</summary>
    public static float WorldWidth => WorldHeight * Width / Height;

    internal static int WindowWidth => windowWidth;

    /// <summary>The viewport's area in the window, in pixels from the window's upper left corner.</summary>
    public static Area AreaInWindow => new((windowWidth - Width) / 2, (windowHeight - Height) / 2, Width, Height);

    /// <summary>The orientation that corresponds to the viewport's shape.</summary>
    public static Orientation Orientation => Height >= Width ? Orientation.Portrait : Orientation.LandscapeLeft;

    /// <summary>
    /// The orientations that the game may rotate to. Has no effect, because a window does not rotate.
    /// </summary>
    public static Orientation AllowedRotations { get; set; } = Orientation.Portrait;

    /// <summary>
    /// Reports the window's current size in pixels and its DPI to the engine. Does not resize the window. Empty sizes
    /// are ignored.
    /// </summary>
    public static void Resize(int width, int height, float dpi)
    {
        if (width <= 0 || height <= 0) return;
        if (width == windowWidth && height == windowHeight && dpi == Dpi) return;

        windowWidth = width;
        windowHeight = height;
        Dpi = dpi;
        Rectangle.OnViewportChanged();
    }

    /// <summary>Converts a world position to viewport pixels, measured from the lower left corner.</summary>
    public static Vector2 ToPixel(Vector3 world)
    {
        var pixelsPerUnit = Height / WorldHeight;
        return new(world.X * pixelsPerUnit + Width / 2f, world.Y * pixelsPerUnit + Height / 2f);
    }

    /// <summary>Converts viewport pixels, measured from the lower left corner, to a world position.</summary>
    public static Vector2 ToWorld(Vector2 pixel)
    {
        var pixelsPerUnit = Height / WorldHeight;
        return new((pixel.X - Width / 2f) / pixelsPerUnit, (pixel.Y - Height / 2f) / pixelsPerUnit);
    }

    /// <summary>Returns a scaler from the scene, even if it is inactive, or null if there is none.</summary>
    static CanvasScaler? FindScaler()
    {
        if (searchedVersion == Scene.HierarchyVersion) return scaler;

        searchedVersion = Scene.HierarchyVersion;
        var isStillInScene = scaler.Alive() && scaler.Object.IsIn(Scene.Root);
        if (!isStillInScene) scaler = Scene.Find<CanvasScaler>();
        return scaler;
    }
}
