/// <summary>When the coins of a game are given.</summary>
public enum AwardMoment { OnAdWatched, OnGameEnd }

/// <summary>Stands in for the coins that a game earns and the player collects: no game earns any.</summary>
public sealed class GameRewardsController
{
    public void Initialize() { }
    public void AddPendingGameModeReward(GameLogic.GameMode mode, GameFinalResult result, AwardMoment moment) { }
    public void RemovePendingGameModeReward(GameLogic.GameMode mode) { }
}
