namespace Zorvane.Scripts.Helpers;

/// <summary>Carries a picture from the screen that took it to the one that shows it.</summary>
public interface IScreenshotHolder
{
    Sprite? Screenshot { get; set; }
}

public sealed class ScreenshotHolder : IScreenshotHolder
{
    public Sprite? Screenshot { get; set; }
}
