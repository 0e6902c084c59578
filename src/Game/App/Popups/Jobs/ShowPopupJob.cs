namespace Zorvane.Scripts.Helpers;

/// <summary>Jobs that show one screen on a stack, if it is wanted when their turn comes, and end when it has closed.</summary>
public static class ShowPopupJob
{
    public static IJob CreateJob<TScreen>(INavigation navigation, Func<bool> shouldShow) where TScreen : UIScreen<EmptyIntent> =>
        CreateJob<TScreen, EmptyIntent>(navigation, static () => new(), shouldShow);

    public static IJob CreateJob<TScreen, TIntent>(INavigation navigation, Func<TIntent> getIntent, Func<bool> shouldShow)
        where TScreen : UIScreen<TIntent> =>
        new SimpleJob(async () =>
        {
            if (!shouldShow()) return;
            if (await IsStillInFrontWhenOpen(navigation.Stack.LastOrDefault()))
                await navigation.Push<TScreen, TIntent>(getIntent(), animated: true).AwaitScreen();
        });

    /// <summary>Shows one of two screens. Which one is decided here and now.</summary>
    /// <param name="screenSelector">True for the first.</param>
    public static IJob CreateJob<TFirst, TSecond, TIntent>(
        INavigation navigation, Func<TIntent> getIntent, Func<bool> shouldShow, Func<bool> screenSelector)
        where TFirst : UIScreen<TIntent> where TSecond : UIScreen<TIntent> =>
        screenSelector()
            ? CreateJob<TFirst, TIntent>(navigation, getIntent, shouldShow)
            : CreateJob<TSecond, TIntent>(navigation, getIntent, shouldShow);

    /// <summary>The player sees where a popup belongs before it comes, and is not interrupted in the middle of a press.</summary>
    internal static async Task<bool> IsStillInFrontWhenOpen(UIScreenWithoutIntent? screen)
    {
        if (screen is null) return true;
        while (screen.Alive() && (screen.IsOpening() || Pointer.Held)) await Time.NextFrame();
        return screen.IsActive();
    }
}
