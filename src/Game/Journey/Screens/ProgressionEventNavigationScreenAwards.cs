/*
 * Opens the awards in its nested page navigation once it has loaded, and leaves by pushing the
 * lobby's progression event screen.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>A separate screen for the awards. Its back button returns to the map.</summary>
public sealed partial class ProgressionEventNavigationScreenAwards : JourneyPagesScreen
{
    public override string ScreenName() => "Awards";

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        // Set before the push, because the awards page receives this same intent object and would
        // otherwise open without the override.
        Intent!.JobSequenceSourceScreenOverride = this;
        screensNavigation.Push<ProgressionEventsAwardsScreen, ProgressionEventMapIntent>(Intent, animated: false);
    }

    public override void OnBackButton()
    {
        if (this.IsActive()) OnBackToJourneyMap();
    }

    public void OnBackToJourneyMap() => NavigationZorvane.PushLobby(
        fade: false,
        LobbyScreen.ProgressionEvent,
        animated: true,
        source: "",
        skipPopups: true);
}
