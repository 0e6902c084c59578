/// <summary>The screen's measures as layouts use them.</summary>
public static class DeviceDisplay
{
    const float PointsPerInch = 160;

    /// <summary>Pixels per density-independent pixel.</summary>
    public static float nativeScaleFactor => QRVScreen.dpi / PointsPerInch;
}
