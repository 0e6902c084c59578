/// <summary>Stores the progress in a month's challenges, on the device only.</summary>
public sealed class MonthChallengeProgressHolder(long id)
    : DataSyncronizeHolder<MonthChallengeProgress>($"sync_month_id{id}_v0")
{
    const int CenturyOffset = 200000;

    /// <summary>The month in the format yymm.</summary>
    public long ID => id;
    public int GemsRewarded => GetDataValue()!.GemsRewarded;

    public static int GetIdByDate(DateTime date) => date.Year * 100 + date.Month - CenturyOffset;

    public static DateTime GetDateById(int id)
    {
        id += CenturyOffset;
        return new(id / 100, id % 100, 1);
    }

    /// <summary>Returns the first day of the month.</summary>
    public DateTime GetDate() => GetDateById((int)ID);

    /// <summary>Increases the number of days won in this month by one.</summary>
    public void CompleteChallenge() => Change(static month => month.DaysCompleted++);

    /// <summary>Whether the player has earned gems that they have not collected yet.</summary>
    public bool HasPendingGems() => GetDataValue()!.GetCalculatedGems() > GemsRewarded;

    public void CollectPendingGem() => Change(static month => month.GemsRewarded++);

    /// <summary>
    /// Does nothing for a month that is already stored on the device, because there is no other source for it.
    /// Otherwise, each launch could rewrite all months since the first one with a win. There may be hundreds of them if
    /// the device clock was wrong at that time.
    /// </summary>
    public override Task RefreshData() => GetDataValue() is null ? base.RefreshData() : Task.CompletedTask;

    protected override MonthChallengeProgress DataInitter() => new() { ID = ID };
    protected override Task<MonthChallengeProgress?> DataGetter() => Task.FromResult<MonthChallengeProgress?>(null);
    protected override Task<long?> DataSubmitter(MonthChallengeProgress value) => Task.FromResult<long?>(0);

    protected override Task SaveForSubmit(DataWithTime<MonthChallengeProgress> value, bool submitImmediately)
    {
        MonthOldestInfo.CheckToAdd(GetDate());
        return base.SaveForSubmit(value, submitImmediately);
    }

    void Change(Action<MonthChallengeProgress> change) =>
        TaskExtensions.RunTask(() => ChangeDataValue(change, submitImmediately: false));
}
