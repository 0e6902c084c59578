namespace Zorvane.Scripts.DebugTools;

/// <summary>Saves screenshots to the user's pictures folder.</summary>
public static class DebugSaveScreenShot
{
    /// <returns>The path of the saved file.</returns>
    public static string CaptureScreenshot(string name)
    {
        var folder = Environment.GetFolderPath(
            Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create);
        var path = Path.Combine(folder, $"{name}.png");

        var screen = Drawing.Capture();
        File.WriteAllBytes(path, screen.ToPng());
        screen.Destroy();
        return path;
    }
}
