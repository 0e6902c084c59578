namespace Zorvane.Analytics;

/// <summary>Extends the SDK's analytics to keep track of the screen that the player is on.</summary>
public class Analytics : Corvantis.Analytics.Analytics
{
    /// <summary>How long to wait before recording an opened screen, in case it closes again immediately.</summary>
    const int RecordingDelayMilliseconds = 100;

    public Analytics(INavigation? navigation)
    {
        if (navigation is null) return;
        navigation.ScreenPushed += RecordIfStillOpen;
        navigation.ScreenResumed += RecordIfStillOpen;
    }

    /// <summary>Records the screen as the last one shown, provided that it is still active.</summary>
    public void SetOpenedScreenName(IScreenData screen)
    {
        if (screen.Screen().IsActive()) SetScreenSource(screen.ScreenName());
    }

    void RecordIfStillOpen(UIScreenWithoutIntent screen) => TaskExtensions.RunTask(async () =>
    {
        if (screen is not IScreenData named) return;
        await Time.Delay(RecordingDelayMilliseconds);
        SetOpenedScreenName(named);
    });
}
