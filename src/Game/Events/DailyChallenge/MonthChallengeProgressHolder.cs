/// <summary>The progress of one month. It lives on the device only: no server keeps a copy.</summary>
public sealed class MonthChallengeProgressHolder(long id) : DataSyncronizeHolder<MonthChallengeProgress>($"sync_month_id{id}_v0")
{
    const int Century = 200000;

    /// <summary>The month as yymm.</summary>
    public long ID => id;
    public int GemsRewarded => GetDataValue()!.GemsRewarded;

    public static int GetIdByDate(DateTime date) => date.Year * 100 + date.Month - Century;
    public static DateTime GetDateById(int id) => new((id + Century) / 100, (id + Century) % 100, 1);

    /// <summary>The first day of the month.</summary>
    public DateTime GetDate() => GetDateById((int)ID);

    /// <summary>Counts a day that was won.</summary>
    public void CompleteChallenge() => Change(static month => month.DaysCompleted++);

    /// <summary>There are gems earned that the player has not collected yet.</summary>
    public bool HasPendingGems() => GetDataValue()!.GetCalculatedGems() > GemsRewarded;

    public void CollectPendingGem() => Change(static month => month.GemsRewarded++);

    /// <summary>
    /// Each start asks for all months since the first win, which a lost clock may have put decades back. Nobody else changes them, so what
    /// is on the device need not be written again.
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
