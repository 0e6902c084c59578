/// <summary>The progress of one day. It lives on the device only: no server keeps a copy.</summary>
public sealed class DailyChallengesProgressHolder(long id) : DataSyncronizeHolder<DailyChallengeProgress>($"sync_daily_challenge_id{id}_v0")
{
    public long ID => id;

    protected override DailyChallengeProgress DataInitter() => new() { Id = ID };
    protected override Task<DailyChallengeProgress?> DataGetter() => Task.FromResult<DailyChallengeProgress?>(null);
    protected override Task<long?> DataSubmitter(DailyChallengeProgress value) => Task.FromResult<long?>(0);
}
