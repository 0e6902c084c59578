namespace Zorvane.Scripts.Screens;

/// <summary>Hides a change of screens: grows over all of them once, goes again, and is on no stack.</summary>
public sealed class OverlayFadeScreen : UIScreenWithoutIntent
{
    protected override void OnFirstFrame() => TaskExtensions.RunTask(Pass);

    async Task Pass()
    {
        await StartOpenAnimation();
        await StartCloseAnimation();
        if (this.Alive()) Object.Destroy();
    }
}
