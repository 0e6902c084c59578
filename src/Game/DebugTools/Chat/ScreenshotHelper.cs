namespace Zorvane.Scripts.DebugTools;

/// <summary>Takes screenshots for the team's chat. Their low quality keeps the files small.</summary>
public static class ScreenshotHelper
{
    const int Quality = 5;

    /// <summary>Captures the current screen as a JPEG image.</summary>
    public static byte[] GetScreenShotData()
    {
        var screen = Drawing.Capture();
        var picture = screen.ToJpeg(Quality);
        screen.Destroy();
        return picture;
    }
}
