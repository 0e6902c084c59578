/// <summary>Stores the progress in a day's challenge, on the device only.</summary>
public sealed class DailyChallengesProgressHolder(long id)
    : DataSyncronizeHolder<DailyChallengeProgress>($"sync_daily_challenge_id{id}_v0")
{
    const int CenturyOffset = 20000000;

    DailyChallengesProgressValue? gameState;

    /// <summary>The day in the format yymmdd.</summary>
    public long ID => id;

    public static int GetIdByDate(DateTime date) => date.Year * 10000 + date.Month * 100 + date.Day - CenturyOffset;

    public static DateTime GetDateById(int id)
    {
        id += CenturyOffset;   // must come first, because the IDs of days before 2000 are negative
        return new(id / 10000, id / 100 % 100, id % 100);
    }

    /// <summary>Returns the storage for the day's game.</summary>
    public DailyChallengesProgressValue AsGameStateValue() => gameState ??= new(this);

    /// <summary>
    /// Deletes the saved game if it is from before yesterday and has not been opened since launch. Yesterday's game is
    /// kept, because yesterday can become today again if the player travels west.
    /// </summary>
    public override Task RefreshData()
    {
        var yesterday = Time.Local.Date.AddDays(-1);
        if (gameState is null && GetDateById((int)ID) < yesterday) GetDataValue()?.State = null;
        return base.RefreshData();
    }

    protected override DailyChallengeProgress DataInitter() => new() { Id = ID };
    protected override Task<DailyChallengeProgress?> DataGetter() => Task.FromResult<DailyChallengeProgress?>(null);
    protected override Task<long?> DataSubmitter(DailyChallengeProgress value) => Task.FromResult<long?>(0);
}
