namespace Zorvane.Scripts.Screens;

/// <param name="lobbyType">The tab that opened the plant room, to which the back button returns.</param>
public sealed class PlantRoomScreenIntent(LobbyScreen lobbyType) : LobbyScreenIntent<PlantRoomScreenIntent>
{
    public LobbyScreen LobbyType => lobbyType;
}
