namespace Zorvane.Scripts.Screens;

/// <param name="lobbyType">The tab that leads to the plants, and to which the way back leads.</param>
public sealed class PlantRoomScreenIntent(LobbyScreen lobbyType) : LobbyScreenIntent<PlantRoomScreenIntent>
{
    public LobbyScreen LobbyType => lobbyType;
}
