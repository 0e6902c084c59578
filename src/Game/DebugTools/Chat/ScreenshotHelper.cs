namespace Zorvane.Scripts.DebugTools;

/// <summary>Takes pictures for the team's chat: rough, and small enough to send with every report.</summary>
public static class ScreenshotHelper
{
    const int Quality = 5;

    /// <summary>What the screen shows, as a JPEG file.</summary>
    public static byte[] GetScreenShotData()
    {
        var screen = Drawing.Capture();
        var picture = screen.ToJpeg(Quality);
        screen.Destroy();
        return picture;
    }
}
