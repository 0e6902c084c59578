namespace Zorvane.Scripts.Managers;

/// <summary>The challenge of each day, as other areas see it.</summary>
public interface IDailyChallengeManager
{
    /// <summary>Today's challenge waits to be won.</summary>
    bool DailyChallangeAvailableToday();

    void OpenGame(DateTime challengeDate, string screenName, bool highScoreWasBeatenInPreviousGame, bool skipBlockOfflineCheck, bool skipPopups);
}

/// <summary>Stands in for the challenge of each day: there is none.</summary>
public sealed class ZorvaneDailyChallengeManager : SingletonLazyCreator<ZorvaneDailyChallengeManager>, IDailyChallengeManager
{
    public void Initialize() { }
    public bool DailyChallangeAvailableToday() => false;

    public void OpenGame(
        DateTime challengeDate, string screenName, bool highScoreWasBeatenInPreviousGame, bool skipBlockOfflineCheck, bool skipPopups) { }
}
