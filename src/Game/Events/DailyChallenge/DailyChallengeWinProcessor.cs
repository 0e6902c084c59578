namespace Zorvane.Scripts.Managers;

/// <summary>Marks a daily challenge as won if its game ends with a win.</summary>
public sealed class DailyChallengeWinProcessor(int challengeId) : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult) =>
        ZorvaneDailyChallengeManager.Instance.ProcessGameFinalResult(challengeId, finalResult);
}
