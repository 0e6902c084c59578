namespace Zorvane.Scripts.DebugTools;

/// <summary>Takes screenshots for the team's chat, in a low quality that keeps them small enough to send with every report.</summary>
public static class ScreenshotHelper
{
    const int Quality = 5;

    /// <summary>Returns the current screen as a JPEG file.</summary>
    public static byte[] GetScreenShotData()
    {
        var screen = Drawing.Capture();
        var picture = screen.ToJpeg(Quality);
        screen.Destroy();
        return picture;
    }
}
