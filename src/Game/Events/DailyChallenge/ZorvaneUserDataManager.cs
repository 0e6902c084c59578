/// <summary>Knows the player's progress in the daily challenges, by day and by month.</summary>
public sealed class ZorvaneUserDataManager : UserDataManager
{
    public static new ZorvaneUserDataManager Instance => (ZorvaneUserDataManager)UserDataManager.Instance!;

    public DailyChallengesProgressHolder GetDailyProgress(long challengeId, bool refresh) =>
        GetProgress<DailyChallengesProgressHolder>(challengeId, refresh);

    public MonthChallengeProgressHolder GetMonthProgress(long monthId, bool refresh) =>
        GetProgress<MonthChallengeProgressHolder>(monthId, refresh);
}
