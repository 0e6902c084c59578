namespace Zorvane.Scripts.Helpers;

/// <summary>Passes a screenshot from the screen that takes it to the screen that displays it.</summary>
public interface IScreenshotHolder
{
    Sprite? Screenshot { get; set; }
}

public sealed class ScreenshotHolder : IScreenshotHolder
{
    public Sprite? Screenshot { get; set; }
}
