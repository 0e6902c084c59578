namespace Zorvane.Scripts.Game;

/// <summary>
/// Records the reward for a finished game. The player receives it in the next game of the same mode. Does nothing if
/// coins are awarded for watching an ad instead.
/// </summary>
public sealed class AddRewardGameEndCommand : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult)
    {
        var rewards = finalResult.Game.GameRewardsController;
        rewards.AddPendingGameModeReward(finalResult.GameMode, finalResult, AwardMoment.OnGameEnd);
    }
}
