namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Creates jobs that show a screen and complete once it has closed. The condition is checked when the job runs.
/// </summary>
public static class ShowPopupJob
{
    public static IJob CreateJob<TScreen>(INavigation navigation, Func<bool> shouldShow)
        where TScreen : UIScreen<EmptyIntent> =>
        CreateJob<TScreen, EmptyIntent>(navigation, static () => new(), shouldShow);

    public static IJob CreateJob<TScreen, TIntent>(
        INavigation navigation, Func<TIntent> getIntent, Func<bool> shouldShow)
        where TScreen : UIScreen<TIntent> =>
        new SimpleJob(async () =>
        {
            if (!shouldShow()) return;

            var isReady = await WaitUntilReadyForPopup(navigation.Stack.LastOrDefault());
            if (isReady) await navigation.Push<TScreen, TIntent>(getIntent(), animated: true).AwaitScreen();
        });

    /// <summary>
    /// Creates a job that shows one of two screens. The screen is selected immediately, not when the job runs.
    /// </summary>
    /// <param name="screenSelector">Returns true to select the first screen.</param>
    public static IJob CreateJob<TFirst, TSecond, TIntent>(
        INavigation navigation, Func<TIntent> getIntent, Func<bool> shouldShow, Func<bool> screenSelector)
        where TFirst : UIScreen<TIntent>
        where TSecond : UIScreen<TIntent> =>
        screenSelector()
            ? CreateJob<TFirst, TIntent>(navigation, getIntent, shouldShow)
            : CreateJob<TSecond, TIntent>(navigation, getIntent, shouldShow);

    /// <summary>
    /// Waits until the screen has opened and the player is not pressing anything, so that a popup does not interrupt
    /// them. Returns false if the screen is no longer on top by then.
    /// </summary>
    internal static async Task<bool> WaitUntilReadyForPopup(UIScreenWithoutIntent? screen)
    {
        if (screen is null) return true;
        while (screen.Alive() && (screen.IsOpening() || Pointer.Held)) await Time.NextFrame();
        return screen.IsActive();
    }
}
