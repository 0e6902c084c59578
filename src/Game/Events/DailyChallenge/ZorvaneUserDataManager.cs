/// <summary>Provides the player's progress in the daily challenges, by day and by month.</summary>
public sealed class ZorvaneUserDataManager : UserDataManager
{
    public static new ZorvaneUserDataManager Instance => (ZorvaneUserDataManager)UserDataManager.Instance!;

    /// <summary>Whether any of the days loaded so far has been won.</summary>
    public bool IsAnyDailyProgress => GetProgresses<DailyChallengesProgressHolder>().Values
        .Cast<DailyChallengesProgressHolder>()
        .Any(static day => day.GetDataValue() is { Completed: true });

    public DailyChallengesProgressHolder GetDailyProgress(long challengeId, bool refresh) =>
        GetProgress<DailyChallengesProgressHolder>(challengeId, refresh);

    public MonthChallengeProgressHolder GetMonthProgress(long monthId, bool refresh) =>
        GetProgress<MonthChallengeProgressHolder>(monthId, refresh);
}
