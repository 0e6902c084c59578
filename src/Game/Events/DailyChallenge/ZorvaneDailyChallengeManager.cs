namespace Zorvane.Scripts.Managers;

/// <summary>
/// Manages the daily challenges: opens them, records wins and awards the month's gems. Days follow the player's local
/// calendar; all dates are at midnight.
/// </summary>
public sealed partial class ZorvaneDailyChallengeManager :
    SingletonLazyCreator<ZorvaneDailyChallengeManager>, IDailyChallengeManager, IDebugDailyChallengeManager
{
    /// <summary>
    /// The ID of the day won most recently since launch, or null if there is none or the calendar has shown the win.
    /// </summary>
    int? unshownWinId;

    public static DateTime TodayDate => Time.Local.Date;

    public static DailyChallengesProgressHolder GetProgressByDate(DateTime date) =>
        GetProgressById(DailyChallengesProgressHolder.GetIdByDate(date));

    public static DailyChallengesProgressHolder GetProgressById(long id) =>
        ZorvaneUserDataManager.Instance.GetDailyProgress(id, refresh: false);

    /// <summary>Whether the challenge can be played: only today's, and only until it has been won.</summary>
    public static bool GameAvailableForSelectedDate(DateTime date) =>
        date == TodayDate && GetProgressByDate(date).GetDataValue() is not { Completed: true };

    public static bool GameAvailableToday() => GameAvailableForSelectedDate(TodayDate);
    public bool DailyChallangeAvailableToday() => GameAvailableToday();

    /// <summary>Whether to offer the challenge at the end of a classic game.</summary>
    public static bool ShowDCButtonOnEndGame()
    {
        if (!GameAvailableToday()) return false;

        var games = GameLevelStatsManager.Instance.GetClassicDailyAttempts();
        var needed = ZorvaneConfig.DcGamesToSurfaceOnEndScreen;
        return ZorvaneConfig.DcPersistOnConsecutiveGameEnd ? games >= needed : games == needed;
    }

    public void OpenGame(
        DateTime challengeDate,
        string screenName,
        bool highScoreWasBeatenInPreviousGame,
        bool skipBlockOfflineCheck,
        bool skipPopups)
    {
        var id = DailyChallengesProgressHolder.GetIdByDate(challengeDate);
        var challenge = GetChallenge(id, challengeDate);
        var state = GetProgressById(id).AsGameStateValue();

        var intent = new GameIntent
        {
            Info = challenge.Info,
            Challenge = challenge,
            State = state,
            ScreenName = screenName,
            NewGame = state.Value is not { HasGameStarted: true },
            GemsConfig = GetGemsConfig(),
            HighScoreWasBeatenInPreviousGame = highScoreWasBeatenInPreviousGame,
            SkipPopups = skipPopups,
        };
        ZorvaneNavigation.Instance!.PushNewGame(intent, placement: "", onAdWatched: null, skipBlockOfflineCheck);
    }

    public void ProcessGameFinalResult(int challengeId, GameFinalResult finalResult)
    {
        if (finalResult.Success) CompleteChallenge(challengeId);
        ZorvaneLogger.Log($"[DC Manager] ChallengeId {challengeId} {(finalResult.Success ? "won" : "lost")}");
    }

    public void CompleteChallenge(DateTime date) => CompleteChallenge(DailyChallengesProgressHolder.GetIdByDate(date));

    /// <summary>Returns whether the day has just been won. Only the first call after the win returns true.</summary>
    public bool ConsumeNewWin(DateTime date)
    {
        var isNew = unshownWinId == DailyChallengesProgressHolder.GetIdByDate(date);
        if (isNew) unshownWinId = null;
        return isNew;
    }

    /// <summary>Marks a day as won. Each day counts only once towards its month.</summary>
    public void CompleteChallenge(int challengeId)
    {
        var day = GetProgressById(challengeId);
        if (day.GetDataValue()!.Completed) return;

        TaskExtensions.RunTask(() => day.ChangeDataValue(static day => day.Completed = true, submitImmediately: true));
        unshownWinId = challengeId;

        var month = GetMonthProgressById(GetMonthIdByChallengeId(challengeId));
        month.CompleteChallenge();
        UpdateRateUsConditions();
    }

    /// <summary>Allows asking for a rating if the next gem to collect is the first or second of its month.</summary>
    void UpdateRateUsConditions()
    {
        var conditions = RateUsManager.ConditionsForRateUsTrigger;
        switch (GetPendingAwardProgress()?.GemsRewarded)
        {
            case null: conditions.ResetConditions(); break;
            case 0: conditions.TinyGemWasAwarded = true; break;
            case 1: conditions.SmallGemWasAwarded = true; break;
        }
    }
}
