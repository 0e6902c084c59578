namespace Zorvane.Scripts.Game;

/// <summary>Registers the coins that a finished game has earned.</summary>
public sealed class AddRewardGameEndCommand : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult) =>
        finalResult.Game.GameRewardsController.AddPendingGameModeReward(finalResult.GameMode, finalResult, AwardMoment.OnGameEnd);
}
