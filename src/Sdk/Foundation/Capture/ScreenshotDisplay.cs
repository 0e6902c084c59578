namespace Zorvane.Scripts.Helpers;

/// <summary>Displays the screenshot that another screen took, if there is one.</summary>
public sealed class ScreenshotDisplay : Component
{
    public Image destinationImage = null!;

    IScreenshotHolder screenshotHolder = null!;

    [Inject]
    void Construct(IScreenshotHolder screenshotHolder) => this.screenshotHolder = screenshotHolder;

    protected override void OnFirstFrame()
    {
        if (screenshotHolder.Screenshot is not { } screenshot) return;

        destinationImage.Enabled = true;
        destinationImage.Sprite = screenshot;
    }
}
