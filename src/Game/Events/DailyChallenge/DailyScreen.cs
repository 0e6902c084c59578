namespace Zorvane.Scripts.Screens;

/// <summary>Stands in for the tab of the daily challenge: without a template the lobby does not offer it.</summary>
public sealed class DailyScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
{
    public override LobbyScreen LobbyType => LobbyScreen.Daily;
    public override string ScreenName() => ScreenNames.DailyScreen;
}
