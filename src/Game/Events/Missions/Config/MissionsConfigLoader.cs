namespace Zorvane.Missions;

/// <summary>Gets what the server says of missions.</summary>
public interface IMissionsConfigLoader
{
    /// <summary>What was there at the last <see cref="LoadAllocationFromCache"/>.</summary>
    DailyMissionsConfig Config { get; }

    /// <summary>Brings the copies on this device up to what a start-up call names.</summary>
    Task FetchConfigsToCache(InitCallResponse response);

    void LoadAllocationFromCache();
}

/// <inheritdoc/>
public sealed class MissionsConfigLoader : IMissionsConfigLoader
{
    const string UserLevelXpConfigKey = "xp_level_config", MissionsAllocationConfigKey = "missions";

    readonly CsvConfigLoadJob levels = new(UserLevelXpConfigKey);
    readonly ConfigLoadJob<MissionAllocation> allocation = new(MissionsAllocationConfigKey);

    public DailyMissionsConfig Config { get; private set; } = new([], null);

    public async Task FetchConfigsToCache(InitCallResponse response)
    {
        if (response.ConfigUrl(UserLevelXpConfigKey) is { Length: > 0 } levelsUrl) await levels.FetchData(levelsUrl);
        if (response.ConfigUrl(MissionsAllocationConfigKey) is { Length: > 0 } allocationUrl) await allocation.FetchData(allocationUrl);
    }

    public void LoadAllocationFromCache() => Config = new(ReadLevels(), allocation.LoadCachedData());

    /// <summary>A table that cannot be read or has no lines is none, which is logged, and is not kept.</summary>
    IReadOnlyList<DailyMissionsXpLevelConfig> ReadLevels()
    {
        if (levels.GetFilePath() is not { } path) return [];
        try
        {
            CsvParser table = new(path);
            DailyMissionsXpLevelConfig[] read =
            [
                .. table.GetStringList("localisation_key", stopOnEmptyValue: true)
                    .Zip(table.GetList<long>("xp", stopOnEmptyValue: true), static (key, xp) => new DailyMissionsXpLevelConfig(key, xp)),
            ];
            // The login page of a network may be a single line, which names columns as well as any other.
            return read is [] ? throw new InvalidDataException("The table of the missions' levels has no lines") : read;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Log.Guard(levels.DropFile);
            return [];
        }
    }
}
