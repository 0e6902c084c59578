namespace Zorvane.Analytics;

/// <summary>The SDK's analytics, extended to track which screen the player is looking at.</summary>
public class Analytics : Corvantis.Analytics.Analytics
{
    /// <summary>Screens that close sooner than this are ignored.</summary>
    const int MinVisibleMilliseconds = 100;

    public Analytics(INavigation? navigation)
    {
        if (navigation is null) return;
        navigation.ScreenPushed += RecordIfStillOpen;
        navigation.ScreenResumed += RecordIfStillOpen;
    }

    /// <summary>Records the screen's name as the last one shown, if the screen is active.</summary>
    public void SetOpenedScreenName(IScreenData screen)
    {
        if (screen.Screen().IsActive()) SetScreenSource(screen.ScreenName());
    }

    void RecordIfStillOpen(UIScreenWithoutIntent screen) => TaskExtensions.RunTask(async () =>
    {
        if (screen is not IScreenData named) return;
        await Time.Delay(MinVisibleMilliseconds);
        SetOpenedScreenName(named);
    });
}
