namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Details of the current game round that analytics needs, such as which events have been logged.</summary>
public sealed class GameCycleEventsStateInfo
{
    public bool GameStartLogged;
    public bool GameEndLogged;
    public bool GameStartAfterPlayOn;
    public bool AfterShop;
}
