namespace Zorvane.Scripts.Managers;

/// <summary>The player actions that can trigger a journey popup.</summary>
public enum JourneySurfacingTriggerType
{
    LobbyStatsViewADay = 0,
    ClassicGamesADay = 1,
    DcWin = 2,
    MapOpen = 3,
    AwardsOpen = 4,
}
