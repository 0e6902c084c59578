namespace Corvantis.UI;

// Screens that are hidden by an opaque one can be deactivated until they are visible again.
public partial class NavigationScreen
{
    async Task OpenAndHideCovered(UIScreenWithoutIntent screen, bool animated)
    {
        await (animated ? screen.StartOpenAnimation() : screen.SkipOpenAnimation());
        if (!DisableHiddenScreens || screen.Transparent) return;

        while (MustKeepVisibleBelow(screen)) await Time.NextFrame();
        SetHiddenScreensEnabled(false, navigationStack.IndexOf(screen) - 1);
    }

    bool MustKeepVisibleBelow(UIScreenWithoutIntent screen) =>
        navigationStack.TakeWhile(below => below != screen).Any(static below => below.MustStayVisible);

    /// <summary>
    /// Activates or deactivates the screens from the index downwards, up to and including the first opaque one.
    /// </summary>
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
