namespace Zorvane.Analytics;

/// <summary>The SDK's analytics, which here know the screen that the player has in front.</summary>
public class Analytics : Corvantis.Analytics.Analytics
{
    /// <summary>A screen that is gone before was not seen.</summary>
    const int MillisecondsToBeSeen = 100;

    public Analytics(INavigation? navigation)
    {
        if (navigation is null) return;
        navigation.ScreenPushed += NoteWhenSeen;
        navigation.ScreenResumed += NoteWhenSeen;
    }

    /// <summary>Takes the name of the screen, if it is in front.</summary>
    public void SetOpenedScreenName(IScreenData screen)
    {
        if (screen.Screen().IsActive()) SetScreenSource(screen.ScreenName());
    }

    void NoteWhenSeen(UIScreenWithoutIntent screen) => TaskExtensions.RunTask(async () =>
    {
        if (screen is not IScreenData named) return;
        await Time.Delay(MillisecondsToBeSeen);
        SetOpenedScreenName(named);
    });
}
