namespace Zorvane.Scripts.Managers;

/// <summary>The challenge of each day, as other areas see it.</summary>
public interface IDailyChallengeManager
{
    /// <summary>Any day can be opened: whether it may be played is for the caller to ask.</summary>
    void OpenGame(
        DateTime challengeDate, string screenName, bool highScoreWasBeatenInPreviousGame, bool skipBlockOfflineCheck, bool skipPopups);

    /// <summary>A gem is earned that the player has not collected yet.</summary>
    bool HasPendingGem();

    /// <summary>Today's challenge waits to be won.</summary>
    bool DailyChallangeAvailableToday();

    /// <summary>How many days of a month win its first gem, its second, and so on.</summary>
    int[] MonthGemsTargets { get; }

    DailyChallenge GetTodayChallenge();
}

/// <summary>What testers may do with the challenges.</summary>
public interface IDebugDailyChallengeManager
{
    /// <summary>Wins the challenge of a day without a game.</summary>
    void CompleteChallenge(DateTime date);
}
