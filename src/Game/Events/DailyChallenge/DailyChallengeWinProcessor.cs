namespace Zorvane.Scripts.Managers;

/// <summary>Tells the challenge of a day how its game ended.</summary>
public sealed class DailyChallengeWinProcessor(int challengeId) : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult) =>
        ZorvaneDailyChallengeManager.Instance.ProcessGameFinalResult(challengeId, finalResult);
}
