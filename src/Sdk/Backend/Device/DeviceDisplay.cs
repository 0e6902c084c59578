/// <summary>The size of the game's viewport in pixels and the screen's scale factor, for use in layouts.</summary>
public static class DeviceDisplay
{
    const float PointsPerInch = 160;

    public static float width => Screen.Width;
    public static float height => Screen.Height;
    /// <summary>Pixels per density-independent pixel.</summary>
    public static float nativeScaleFactor => QRVScreen.dpi / PointsPerInch;
    public static float scaleFactor => nativeScaleFactor;
    /// <summary>Always zero, because a desktop window has no status bar.</summary>
    public static float statusBarHeightInPixels => 0;
}
