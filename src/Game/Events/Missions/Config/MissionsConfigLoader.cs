namespace Zorvane.Missions;

/// <summary>Provides the missions config.</summary>
public interface IMissionsConfigLoader
{
    /// <summary>The config that is currently loaded.</summary>
    DailyMissionsConfig Config { get; }

    /// <summary>Downloads the config's files, unless the local copies are up to date.</summary>
    Task FetchConfigsToCache(InitCallResponse response);

    void LoadAllocationFromCache();
}

/// <summary>Loads the server's missions config.</summary>
public sealed class MissionsConfigLoader : IMissionsConfigLoader
{
    const string UserLevelXpConfigKey = "xp_level_config";
    const string MissionsAllocationConfigKey = "missions";

    readonly CsvConfigLoadJob levels = new(UserLevelXpConfigKey);
    readonly ConfigLoadJob<MissionAllocation> allocation = new(MissionsAllocationConfigKey);

    public DailyMissionsConfig Config { get; private set; } = new([], null);

    public async Task FetchConfigsToCache(InitCallResponse response)
    {
        if (response.ConfigUrl(UserLevelXpConfigKey) is { Length: > 0 } levelsUrl)
        {
            await levels.FetchData(levelsUrl);
        }
        if (response.ConfigUrl(MissionsAllocationConfigKey) is { Length: > 0 } allocationUrl)
        {
            await allocation.FetchData(allocationUrl);
        }
    }

    public void LoadAllocationFromCache() =>
        Config = new(levels.Read(ParseLevels) ?? [], allocation.LoadCachedData());

    /// <summary>Throws if the table is unreadable or empty.</summary>
    static DailyMissionsXpLevelConfig[] ParseLevels(string path)
    {
        var table = new CsvParser(path);
        var keys = table.GetStringList("localisation_key", stopOnEmptyValue: true);
        var xps = table.GetList<long>("xp", stopOnEmptyValue: true);
        var rows = keys.Zip(xps, static (key, xp) => new DailyMissionsXpLevelConfig(key, xp)).ToArray();

        // The file may be the login page of a public network. If that has only one line, it is read as the column
        // names.
        if (rows.Length == 0) throw new InvalidDataException("The mission level table is empty");
        return rows;
    }
}
