namespace Zorvane.Scripts.Screens;

/// <summary>Stands in for the journey's tab: without a template the lobby does not offer it.</summary>
public sealed class ProgressionEventNavigationScreen : BaseLobbyScreen<ProgressionEventMapIntent>
{
    public override LobbyScreen LobbyType => LobbyScreen.ProgressionEvent;
    public override string ScreenName() => ScreenNames.ProgressionEventMap;
}

/// <summary>Stands in for the awards of the journeys.</summary>
public sealed class ProgressionEventNavigationScreenAwards : BaseLobbyScreen<ProgressionEventMapIntent>
{
    public override LobbyScreen LobbyType => LobbyScreen.ProgressionEvent;
    public override string ScreenName() => ScreenNames.JourneyAwardsScreen;
}
