using Zorvane.Scripts.Game;

/// <summary>When the coins of a game are given.</summary>
public enum AwardMoment { OnAdWatched, OnGameEnd }

/// <summary>Keeps the coins that a game has earned until they are collected. No game earns any yet.</summary>
public sealed class GameRewardsController
{
    public void Initialize() { }
    public void AddPendingGameModeReward(GameLogic.GameMode mode, GameFinalResult result, AwardMoment moment) { }
    public void RemovePendingGameModeReward(GameLogic.GameMode mode) { }
}
