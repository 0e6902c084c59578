namespace Zorvane.Engine;

/// <summary>The picture's size in real pixels. Margins that are painted beside it in a window of another shape do not count.</summary>
public static class Screen
{
    /// <summary>The picture's height in world units.</summary>
    internal const float WorldHeight = 10;

    static int windowWidth = 1080, windowHeight = 1920, width, height;
    static CanvasScaler? scaler;
    static long measuredAt = -1, searchedAt = -1;

    static Screen() => Statics.OnReset(static () => (scaler, measuredAt, searchedAt, Covered) = (null, -1, -1, default));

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
    /// How many pixels the device covers at the top and bottom of the picture. None in a window; tools play phones with it.
    /// </summary>
    public static (int Top, int Bottom) Covered { get; set; }

    /// <summary>The part of the picture that nothing of the device covers.</summary>
    public static Area SafeArea => new(0, Covered.Bottom, Width, Height - Covered.Bottom - Covered.Top);

    internal static int WindowWidth => windowWidth;

    /// <summary>Where the picture lies in the window, in pixels from the window's upper left corner.</summary>
    public static Area InWindow => new((windowWidth - Width) / 2, (windowHeight - Height) / 2, Width, Height);

    /// <summary>Told by the shape of the picture; setting it turns nothing.</summary>
    public static Orientation Orientation
    {
        get => Height >= Width ? Orientation.Portrait : Orientation.LandscapeLeft;
        set { }
    }

    /// <summary>Kept for those who ask; a window does not turn.</summary>
    public static Orientation AllowedRotations { get; set; } = Orientation.Portrait;

    /// <summary>Takes the window's new size in pixels. A window without any, as when minimised, keeps its last one.</summary>
    public static void Resize(int width, int height, float dpi)
    {
        if (width <= 0 || height <= 0 || (width, height, dpi) == (windowWidth, windowHeight, Dpi)) return;
        (windowWidth, windowHeight, Dpi) = (width, height, dpi);
        Rectangle.PictureChanged();
    }

    static void Measure()
    {
        if (measuredAt == Rectangle.VersionOfAll) return;
        measuredAt = Rectangle.VersionOfAll;
        var shapes = FindScaler();
        var narrowest = shapes?.Narrowest ?? CanvasScaler.DefaultNarrowest;
        var widest = shapes?.Widest ?? CanvasScaler.DefaultWidest;
        width = Math.Clamp((int)MathF.Round(windowHeight * widest), 1, windowWidth);
        height = Math.Clamp((int)MathF.Round(windowWidth / narrowest), 1, windowHeight);
    }

    /// <summary>The scene's first one, also before anything in the scene is awake.</summary>
    static CanvasScaler? FindScaler()
    {
        if (searchedAt == Scene.HierarchyVersion) return scaler;
        searchedAt = Scene.HierarchyVersion;
        if (scaler.Alive() && scaler.Object.IsIn(Scene.Root)) return scaler;
        return scaler = Scene.Find<CanvasScaler>();
    }
}
