namespace Zorvane.Scripts.Managers;

/// <summary>Reports the result of a game to its daily challenge.</summary>
public sealed class DailyChallengeWinProcessor(int challengeId) : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult) =>
        ZorvaneDailyChallengeManager.Instance.ProcessGameFinalResult(challengeId, finalResult);
}
