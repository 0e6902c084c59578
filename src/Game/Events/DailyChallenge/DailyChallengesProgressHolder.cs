/// <summary>The progress of one day. It lives on the device only: no server keeps a copy.</summary>
public sealed class DailyChallengesProgressHolder(long id) : DataSyncronizeHolder<DailyChallengeProgress>($"sync_daily_challenge_id{id}_v0")
{
    const int Century = 20000000;

    DailyChallengesProgressValue? gameState;

    /// <summary>The day as yymmdd.</summary>
    public long ID => id;

    public static int GetIdByDate(DateTime date) => date.Year * 10000 + date.Month * 100 + date.Day - Century;

    public static DateTime GetDateById(int id)
    {
        id += Century;   // first, for the ids of earlier days are negative
        return new(id / 10000, id / 100 % 100, id % 100);
    }

    /// <summary>Where the day's game is saved.</summary>
    public DailyChallengesProgressValue AsGameStateValue() => gameState ??= new(this);

    /// <summary>
    /// A day that is over can be played no more, so only a game that goes on since then still needs its board. Yesterday can be today once
    /// more, for a player who flies west or puts his clock right.
    /// </summary>
    public override Task RefreshData()
    {
        if (gameState is null && GetDateById((int)ID) < Time.Local.Date.AddDays(-1)) GetDataValue()?.State = null;
        return base.RefreshData();
    }

    protected override DailyChallengeProgress DataInitter() => new() { Id = ID };
    protected override Task<DailyChallengeProgress?> DataGetter() => Task.FromResult<DailyChallengeProgress?>(null);
    protected override Task<long?> DataSubmitter(DailyChallengeProgress value) => Task.FromResult<long?>(0);
}
