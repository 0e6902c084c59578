/// <summary>The progress of one month. It lives on the device only: no server keeps a copy.</summary>
public sealed class MonthChallengeProgressHolder(long id) : DataSyncronizeHolder<MonthChallengeProgress>($"sync_month_id{id}_v0")
{
    public long ID => id;

    /// <summary>The first day of the month.</summary>
    public DateTime GetDate() => new((int)(ID / 100) + 2000, (int)(ID % 100), 1);

    protected override MonthChallengeProgress DataInitter() => new() { ID = ID };
    protected override Task<MonthChallengeProgress?> DataGetter() => Task.FromResult<MonthChallengeProgress?>(null);
    protected override Task<long?> DataSubmitter(MonthChallengeProgress value) => Task.FromResult<long?>(0);

    protected override Task SaveForSubmit(DataWithTime<MonthChallengeProgress> value, bool submitImmediately)
    {
        MonthOldestInfo.CheckToAdd(GetDate());
        return base.SaveForSubmit(value, submitImmediately);
    }
}
