/*
 * Keeps the map as the page in the tab's own stack and pushes the awards through the lobby
 * navigation, so the map lies beneath them.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>The tab always shows the map; the awards open as a separate screen on top.</summary>
public sealed class NavigateProgressionEventNavigationStrategy(
    TabNavigationScreen screensNavigation,
    IZorvaneNavigation navigation)
    : IProgressionEventNavigationStrategy
{
    public Task NavigateToMap(ProgressionEventMapIntent intent) =>
        screensNavigation.NavigateTo<ProgressionEventsMapScreen, ProgressionEventMapIntent>(
            intent,
            pushWithOpenAnimation: false,
            popWithCloseAnimation: true);

    public async Task NavigateToAwards(ProgressionEventMapIntent intent)
    {
        // Awaited so that the map is in place before the awards cover it. The same intent object
        // then goes to the awards screen with its tab changed.
        await NavigateToMap(intent);
        intent.ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards;
        navigation.Push<ProgressionEventNavigationScreenAwards, ProgressionEventMapIntent>(intent, animated: true);
    }
}
