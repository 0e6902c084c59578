using static Zorvane.Scripts.Managers.ZorvaneDailyChallengeGemsHolder;

namespace Zorvane.Scripts.Managers;

// Each month has four gems, which the player earns by winning challenges and then collects one by one.
public sealed partial class ZorvaneDailyChallengeManager
{
    public int[] MonthGemsTargets =>
    [
        ZorvaneConfig.DcTinyGemRequirements,
        ZorvaneConfig.DcSmallGemRequirements,
        ZorvaneConfig.DcMediumGemRequirements,
        ZorvaneConfig.DcLargeGemRequirements,
    ];

    public static int GetMonthIdByChallengeId(int challengeId) =>
        MonthChallengeProgressHolder.GetIdByDate(DailyChallengesProgressHolder.GetDateById(challengeId));

    public static MonthChallengeProgressHolder GetMonthProgressByDate(DateTime date) =>
        GetMonthProgressById(MonthChallengeProgressHolder.GetIdByDate(date));

    public static MonthChallengeProgressHolder GetMonthProgressById(long id) =>
        ZorvaneUserDataManager.Instance.GetMonthProgress(id, refresh: false);

    public GemsConfig GetGemsConfig() => ZorvaneDailyChallengeGemsHolder.GetGemsConfig();

    public bool HasPendingGem() => GetPendingGemDate() is not null;

    /// <summary>Returns a date in the most recent month that has a gem to collect, or null if there is none.</summary>
    public DateTime? GetPendingGemDate()
    {
        foreach (var date in MonthOldestInfo.GetAllMonth())
        {
            if (GetMonthProgressByDate(date).HasPendingGems()) return date;
        }
        return null;
    }

    public MonthChallengeProgress? GetPendingAwardProgress() =>
        GetPendingGemDate() is { } date ? GetMonthProgressByDate(date).GetDataValue() : null;

    /// <summary>Creates the next gem to collect, or returns null if there is none.</summary>
    public Gem? CreatePendingAward(SceneObject parent)
    {
        if (GetPendingGemDate() is not { } date) return null;

        var type = (GemType)GetMonthProgressByDate(date).GemsRewarded;
        return CreateGemTemplate(date, type, parent);
    }

    /// <summary>Collects the next gem.</summary>
    public void CollectPendingGem()
    {
        if (GetPendingGemDate() is not { } date) return;

        var month = GetMonthProgressByDate(date);
        month.CollectPendingGem();

        var gem = month.GemsRewarded - 1;
        var collected = ZorvaneAnalyticEvents.DailyChallengeGemsCollectedEvents.ElementAtOrDefault(gem);
        if (collected is not null) ZorvaneAnalytics.Instance.LogEvent(collected);
    }

    /// <summary>
    /// Returns the number of won days to display for a month. While a gem is waiting to be collected, the number stays
    /// just below the gem's target, unless <paramref name="includePending"/> is true.
    /// </summary>
    public int GetDaysCompletedSelectedMonth(bool includePending, DateTime date)
    {
        var month = GetMonthProgressByDate(date);
        if (!includePending && month.HasPendingGems()) return MonthGemsTargets[month.GemsRewarded] - 1;
        return month.GetDataValue()!.DaysCompleted;
    }

    /// <summary>Returns the total number of days won.</summary>
    public int NumberOfChallengesCompleted() =>
        MonthOldestInfo.GetAllMonth().Sum(static date => GetMonthProgressByDate(date).GetDataValue()!.DaysCompleted);

    /// <summary>Returns the months with collected gems, newest first.</summary>
    public static List<CollectionGemItem> GetCollectedGemsItems() =>
    [
        .. MonthOldestInfo.GetAllMonth()
            .Select(GetMonthProgressByDate)
            .Select(static month => new CollectionGemItem(month.GetDate(), month.GemsRewarded))
            .Where(static item => item.AwardsCount > 0),
    ];
}
