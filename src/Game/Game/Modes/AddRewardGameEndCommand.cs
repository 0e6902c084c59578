namespace Zorvane.Scripts.Game;

/// <summary>Adds the coins earned in a finished game to the pending rewards, unless they are awarded for watching an ad.</summary>
public sealed class AddRewardGameEndCommand : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult) =>
        finalResult.Game.GameRewardsController.AddPendingGameModeReward(finalResult.GameMode, finalResult, AwardMoment.OnGameEnd);
}
