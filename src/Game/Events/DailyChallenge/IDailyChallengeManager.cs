namespace Zorvane.Scripts.Managers;

/// <summary>Gives other areas access to the daily challenges.</summary>
public interface IDailyChallengeManager
{
    /// <summary>Opens the challenge for any date, without checking whether it may be played.</summary>
    void OpenGame(
        DateTime challengeDate,
        string screenName,
        bool highScoreWasBeatenInPreviousGame,
        bool skipBlockOfflineCheck,
        bool skipPopups);

    /// <summary>Whether the player has earned a gem that they have not collected yet.</summary>
    bool HasPendingGem();

    /// <summary>Whether today's challenge can still be won.</summary>
    bool DailyChallangeAvailableToday();

    /// <summary>
    /// The number of days the player must win in a month for the first gem, for the second, and so on.
    /// </summary>
    int[] MonthGemsTargets { get; }

    DailyChallenge GetTodayChallenge();
}

/// <summary>Debug actions for the daily challenges.</summary>
public interface IDebugDailyChallengeManager
{
    /// <summary>Marks a day's challenge as won without playing it.</summary>
    void CompleteChallenge(DateTime date);
}
