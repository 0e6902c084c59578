namespace Zorvane.Missions;

/// <summary>Loads the server's missions config.</summary>
public interface IMissionsConfigLoader
{
    /// <summary>The config as of the last call to <see cref="LoadAllocationFromCache"/>.</summary>
    DailyMissionsConfig Config { get; }

    /// <summary>Downloads the files named in the response to an init call, unless they are already cached.</summary>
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

    /// <summary>Reads the levels. If the table is unreadable or empty, logs an error, deletes the file and returns no levels.</summary>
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
            // The file may be the login page of a public network. Its first line is then read as the column names, and no rows are found.
            return read is [] ? throw new InvalidDataException("The mission level table is empty") : read;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Log.Guard(levels.DeleteLocalCopy);
            return [];
        }
    }
}
