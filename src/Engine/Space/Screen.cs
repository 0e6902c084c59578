namespace Zorvane.Engine;

/// <summary>
/// The viewport, which is the part of the window that shows the game, in physical pixels. In a window of another shape, margins remain
/// beside it.
/// </summary>
public static class Screen
{
    /// <summary>The viewport's height in world units.</summary>
    internal const float WorldHeight = 10;

    static int windowWidth = 1080, windowHeight = 1920, width, height;
    static CanvasScaler? scaler;
    static long measuredVersion = -1, searchedVersion = -1;

    static Screen() => Statics.OnReset(static () => (scaler, measuredVersion, searchedVersion, Covered) = (null, -1, -1, default));

    public static int Width
    {
        get
        {
            Measure();
            return width;
        }
    }

    public static int Height
    {
        get
        {
            Measure();
            return height;
        }
    }

    public static float Dpi { get; private set; } = 160;

    /// <summary>
    /// The number of pixels that the device covers at the top and bottom of the viewport, for example with a notch. Zero in a window; tools
    /// set it to simulate phones.
    /// </summary>
    public static (int Top, int Bottom) Covered { get; set; }

    /// <summary>The part of the viewport that the device does not cover.</summary>
    public static Area SafeArea => new(0, Covered.Bottom, Width, Height - Covered.Bottom - Covered.Top);

    internal static int WindowWidth => windowWidth;

    /// <summary>The viewport's position in the window, in pixels from the window's upper left corner.</summary>
    public static Area AreaInWindow => new((windowWidth - Width) / 2, (windowHeight - Height) / 2, Width, Height);

    /// <summary>The orientation that follows from the viewport's shape. Setting it has no effect.</summary>
    public static Orientation Orientation
    {
        get => Height >= Width ? Orientation.Portrait : Orientation.LandscapeLeft;
        set { }
    }

    /// <summary>Stored without any effect, because a window does not rotate.</summary>
    public static Orientation AllowedRotations { get; set; } = Orientation.Portrait;

    /// <summary>Sets the window's size in pixels. An empty size, as reported for a minimised window, is ignored.</summary>
    public static void Resize(int width, int height, float dpi)
    {
        if (width <= 0 || height <= 0 || (width, height, dpi) == (windowWidth, windowHeight, Dpi)) return;
        (windowWidth, windowHeight, Dpi) = (width, height, dpi);
        Rectangle.OnViewportChanged();
    }

    static void Measure()
    {
        if (measuredVersion == Rectangle.VersionOfAll) return;
        measuredVersion = Rectangle.VersionOfAll;
        var shapes = FindScaler();
        var narrowest = shapes?.MinAspect ?? CanvasScaler.DefaultMinAspect;
        var widest = shapes?.MaxAspect ?? CanvasScaler.DefaultMaxAspect;
        width = Math.Clamp((int)MathF.Round(windowHeight * widest), 1, windowWidth);
        height = Math.Clamp((int)MathF.Round(windowWidth / narrowest), 1, windowHeight);
    }

    /// <summary>Returns the first scaler of the scene, even before any object in the scene is awake.</summary>
    static CanvasScaler? FindScaler()
    {
        if (searchedVersion == Scene.HierarchyVersion) return scaler;
        searchedVersion = Scene.HierarchyVersion;
        if (scaler.Alive() && scaler.Object.IsIn(Scene.Root)) return scaler;
        return scaler = Scene.Find<CanvasScaler>();
    }
}
