namespace Zorvane.Scripts.Screens;

/// <summary>Map and awards lie side by side, and the next one pushes the last one out.</summary>
public sealed class SwipeProgressionEventNavigationStrategy(TabNavigationScreen screensNavigation, IZorvaneNavigation navigation)
    : IProgressionEventNavigationStrategy
{
    const string InputKey = "progression_event_tab_navigation";
    const float SlideSeconds = 0.5f;

    public Task NavigateToMap(ProgressionEventMapIntent intent) =>
        NavigateTo<ProgressionEventsMapScreen>(intent, ProgressionEventMapIntent.ScreenTabs.Map, side: -1);

    public Task NavigateToAwards(ProgressionEventMapIntent intent) =>
        NavigateTo<ProgressionEventsAwardsScreen>(intent, ProgressionEventMapIntent.ScreenTabs.Awards, side: 1);

    /// <param name="side">Where the page lies, seen from the other one: -1 for the left.</param>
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
            var width = screensNavigation.Rectangle.Size.X;
            next.Rectangle.AnchoredPosition = new(side * width, 0);
            // The first frames of a page are its longest.
            await Time.NextFrame();
            await Time.NextFrame();
            Slide(previous, -side * width);
            Slide(next, 0);
            await Time.Seconds(SlideSeconds);
        }
        if (previous.IsOpen()) await screensNavigation.Remove(previous, animated: false);
    }

    static void Slide(UIScreenWithoutIntent page, float x)
    {
        if (page.Alive()) Tweens.MoveAnchored(page.Rectangle, new(x, 0), SlideSeconds);
    }
}
