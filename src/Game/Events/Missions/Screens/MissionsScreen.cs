namespace Zorvane.Scripts.Screens;

/// <summary>Stands in for the tab of the missions: without a template the lobby does not offer it.</summary>
public sealed class MissionsScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
{
    public override LobbyScreen LobbyType => LobbyScreen.Missions;
    public override string ScreenName() => ScreenNames.MissionsScreen;
}
