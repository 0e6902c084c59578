/// <summary>The screen's measures as layouts use them.</summary>
public static class DeviceDisplay
{
    const float PointsPerInch = 160;

    public static float width => Screen.Width;
    public static float height => Screen.Height;
    /// <summary>Pixels per density-independent pixel.</summary>
    public static float nativeScaleFactor => QRVScreen.dpi / PointsPerInch;
    public static float scaleFactor => nativeScaleFactor;
    /// <summary>The system keeps nothing of a window for itself.</summary>
    public static float statusBarHeightInPixels => 0;
}
