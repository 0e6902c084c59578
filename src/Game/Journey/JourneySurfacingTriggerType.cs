namespace Zorvane.Scripts.Managers;

/// <summary>The moments at which a journey popup may be shown.</summary>
public enum JourneySurfacingTriggerType { LobbyStatsViewADay = 0, ClassicGamesADay = 1, DcWin = 2, MapOpen = 3, AwardsOpen = 4 }
