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

    /// <summary>The player sees where a popup belongs before it comes.</summary>
    static async Task<bool> IsStillInFrontWhenOpen(UIScreenWithoutIntent? screen)
    {
        if (screen is null) return true;
        while (screen.Alive() && screen.IsOpening()) await Time.NextFrame();
        return screen.IsActive();
    }
}
