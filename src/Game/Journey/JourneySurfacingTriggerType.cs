namespace Zorvane.Scripts.Managers;

/// <summary>What may bring the journey to the player's mind.</summary>
public enum JourneySurfacingTriggerType { LobbyStatsViewADay = 0, ClassicGamesADay = 1, DcWin = 2, MapOpen = 3, AwardsOpen = 4 }
