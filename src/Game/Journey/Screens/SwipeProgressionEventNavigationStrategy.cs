namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows the map and the awards as pages side by side: the new page pushes the old one out. In wide windows, where the
/// background extends beyond the page, the old page fades out before the new one fades in.
/// </summary>
public sealed class SwipeProgressionEventNavigationStrategy(
    TabNavigationScreen screensNavigation,
    IZorvaneNavigation navigation)
    : IProgressionEventNavigationStrategy
{
    const string InputKey = "progression_event_tab_navigation";
    const float SlideSeconds = 0.5f;
    const float FadeOutSeconds = 0.1f;
    const float FadeInSeconds = 0.16f;

    public Task NavigateToMap(ProgressionEventMapIntent intent) =>
        NavigateTo<ProgressionEventsMapScreen>(intent, ProgressionEventMapIntent.ScreenTabs.Map, side: -1);

    public Task NavigateToAwards(ProgressionEventMapIntent intent) =>
        NavigateTo<ProgressionEventsAwardsScreen>(intent, ProgressionEventMapIntent.ScreenTabs.Awards, side: 1);

    /// <param name="side">The side from which the new page enters: -1 for left, 1 for right.</param>
    async Task NavigateTo<TScreen>(ProgressionEventMapIntent intent, ProgressionEventMapIntent.ScreenTabs tab, int side)
        where TScreen : UIScreen<ProgressionEventMapIntent>
    {
        var previous = screensNavigation.Stack.LastOrDefault();
        if (previous is TScreen) return;

        intent.ScreenTab = tab;
        var next = screensNavigation.Push<TScreen, ProgressionEventMapIntent>(intent, animated: false);
        if (previous is null) return;

        using (navigation.LockInput(InputKey))
        {
            var isWideWindow = Screen.AreaInWindow.X > 0;
            if (isWideWindow) await FadePages(previous, next);
            else await SlidePages(previous, next, side);
        }
        if (previous.IsOpen()) await screensNavigation.Remove(previous, animated: false);
    }

    static async Task FadePages(UIScreenWithoutIntent previous, UIScreenWithoutIntent next)
    {
        var previousGroup = previous.Get<CanvasGroup>()!;
        var nextGroup = next.Get<CanvasGroup>()!;
        nextGroup.Alpha = 0;
        await WaitForFirstFrames();

        Tweens.Fade(previousGroup, 0, FadeOutSeconds);
        Tweens.Fade(nextGroup, 1, FadeInSeconds).Delay(FadeOutSeconds);
        await Time.DelaySeconds(FadeOutSeconds + FadeInSeconds);
    }

    async Task SlidePages(UIScreenWithoutIntent previous, UIScreenWithoutIntent next, int side)
    {
        var width = screensNavigation.Rectangle.Size.X;
        next.Rectangle.AnchoredPosition = new(side * width, 0);
        await WaitForFirstFrames();

        Slide(previous, -side * width);
        Slide(next, 0);
        await Time.DelaySeconds(SlideSeconds);
    }

    /// <summary>Waits for a page's first frames, which take the longest and would make the animation stutter.</summary>
    static async Task WaitForFirstFrames()
    {
        await Time.NextFrame();
        await Time.NextFrame();
    }

    static void Slide(UIScreenWithoutIntent page, float x)
    {
        if (page.Alive()) Tweens.MoveAnchored(page.Rectangle, new(x, 0), SlideSeconds);
    }
}
