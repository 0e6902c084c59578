namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Tracks which analytics events have been logged for the current game round.</summary>
public sealed class GameCycleEventsStateInfo
{
    public bool GameStartLogged, GameEndLogged, GameStartAfterPlayOn, AfterShop;
}
