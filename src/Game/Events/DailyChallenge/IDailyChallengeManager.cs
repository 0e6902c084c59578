namespace Zorvane.Scripts.Managers;

/// <summary>The daily challenges, as other areas use them.</summary>
public interface IDailyChallengeManager
{
    /// <summary>Opens the challenge of any day. The caller has to check whether it may be played.</summary>
    void OpenGame(
        DateTime challengeDate, string screenName, bool highScoreWasBeatenInPreviousGame, bool skipBlockOfflineCheck, bool skipPopups);

    /// <summary>Whether the player has earned a gem that they have not collected yet.</summary>
    bool HasPendingGem();

    /// <summary>Whether today's challenge can still be won.</summary>
    bool DailyChallangeAvailableToday();

    /// <summary>How many days of a month must be won for its first gem, its second, and so on.</summary>
    int[] MonthGemsTargets { get; }

    DailyChallenge GetTodayChallenge();
}

/// <summary>Debug actions on the daily challenges.</summary>
public interface IDebugDailyChallengeManager
{
    /// <summary>Marks the challenge of a day as won without a game.</summary>
    void CompleteChallenge(DateTime date);
}
