namespace Zorvane.Scripts.DebugTools;

/// <summary>Puts what the screen shows among the pictures of whoever uses this computer.</summary>
public static class DebugSaveScreenShot
{
    /// <returns>The path of the picture.</returns>
    public static string CaptureScreenshot(string name)
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create);
        var path = Path.Combine(folder, $"{name}.png");
        var screen = Drawing.Capture();
        File.WriteAllBytes(path, screen.ToPng());
        screen.Destroy();
        return path;
    }
}
