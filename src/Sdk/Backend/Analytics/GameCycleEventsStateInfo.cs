namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Which analytics events have been logged for the current game.</summary>
public sealed class GameCycleEventsStateInfo
{
    public bool GameStartLogged, GameEndLogged, GameStartAfterPlayOn, AfterShop;
}
