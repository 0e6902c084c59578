namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>What has been told of the game cycle that runs.</summary>
public sealed class GameCycleEventsStateInfo
{
    public bool GameStartLogged, GameEndLogged, GameStartAfterPlayOn, AfterShop;
}
