namespace Corvantis.UI;

// Screens that nobody sees rest, from the end of the covering screen's opening until it goes.
public partial class NavigationScreen
{
    async Task OpenAndCover(UIScreenWithoutIntent screen, bool animated)
    {
        await (animated ? screen.StartOpenAnimation() : screen.SkipOpenAnimation());
        if (!DisableHiddenScreens || screen.Transparent) return;
        while (navigationStack.TakeWhile(below => below != screen).Any(static below => below.IsSettling)) await Time.NextFrame();
        SetHiddenScreensEnabled(false, navigationStack.IndexOf(screen) - 1);
    }

    /// <summary>Down to the first screen that is not transparent, it included.</summary>
    void SetHiddenScreensEnabled(bool enabled, int startIndex)
    {
        for (var i = startIndex; i >= 0; i--)
        {
            var screen = navigationStack[i];
            if (!enabled && FinishAnimationsOnDisabledScreens)
            {
                screen.FinishAnimationsTriggered = true;
                Log.Guard(() => UIAnimationStatic.FinishAnimationsOn(screen));
            }
            screen.Object.SetActive(enabled);
            if (!screen.Transparent) return;
        }
    }
}
