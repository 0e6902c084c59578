namespace Zorvane.Scripts.Managers;

/// <summary>
/// Provides the number of other players currently playing or retrying a journey level, based on two tables from the
/// server.
/// </summary>
public sealed class SocialValidationDataProvider
{
    const string ConfigKey = "JourneySocialValidationConfig";

    ProgressionEventConfig.SocialValidationConfig config;
    // The tables. Their value is null if they are unavailable or invalid.
    Lazy<SocialConfigCsvParser?> playing = new(value: null);
    Lazy<SocialConfigCsvParser?> retrying = new(value: null);

    /// <summary>Whether both tables are available and valid.</summary>
    public bool HasParsedData() => playing.Value is not null && retrying.Value is not null;

    /// <summary>Returns the probability that the number of other players is shown after a journey game.</summary>
    public float ShowInfoRate() => config.EndGamePopupShowInfoRate;

    /// <summary>
    /// Returns the number of players on a level, or 0 if unknown. Varies randomly between calls, so that it looks live.
    /// </summary>
    public int GetPlayersPlayingAmount(int level) => GetPlayersAmount(level, playing.Value);

    /// <summary>
    /// Like <see cref="GetPlayersPlayingAmount"/>, but only counts players who are retrying the level.
    /// </summary>
    public int GetPlayersRetryingAmount(int level) => GetPlayersAmount(level, retrying.Value);

    /// <summary>Returns the factor by which a displayed number differs from the table.</summary>
    public static float GetRandomCoefficient() => float.Lerp(0.95f, 1.05f, GlobalRandom.Value);

    /// <summary>Downloads the tables in the background, and saves the config for later launches.</summary>
    public void DownloadData(ProgressionEventConfig.SocialValidationConfig newConfig) =>
        TaskExtensions.RunTask(async () =>
        {
            config = newConfig;
            await Task.WhenAll(Download(newConfig.PlayingConfigUrl), Download(newConfig.RetryingConfigUrl));

            SimpleStorage.Instance.Save(ConfigKey, newConfig);
            UseDownloadedTables();
        });

    /// <summary>Uses the most recently downloaded tables, if there are any.</summary>
    public void TryLoadCachedData()
    {
        config = SimpleStorage.Instance.Load<ProgressionEventConfig.SocialValidationConfig>(ConfigKey, default);
        UseDownloadedTables();
    }

    void UseDownloadedTables()
    {
        playing = ReadOnFirstUse(config.PlayingConfigUrl, playing);
        retrying = ReadOnFirstUse(config.RetryingConfigUrl, retrying);
    }

    static Task Download(string? url) =>
        string.IsNullOrEmpty(url) ? Task.CompletedTask : new CsvConfigLoadJob(url).FetchData(url);

    /// <summary>Returns the configured table. If it is missing or invalid, the current one is kept.</summary>
    static Lazy<SocialConfigCsvParser?> ReadOnFirstUse(string? url, Lazy<SocialConfigCsvParser?> current)
    {
        if (string.IsNullOrEmpty(url)) return current;

        var job = new CsvConfigLoadJob(url);
        return new(() => job.Read(static path => new SocialConfigCsvParser(path)) ?? current.Value);
    }

    static int GetPlayersAmount(int level, SocialConfigCsvParser? table)
    {
        if (table is null) return 0;

        var now = Time.Local;
        var amount = table.GetPlayersAmountForLevel(level, new(now.DayOfWeek, now.Hour, now.Minute));
        var coefficient = GetRandomCoefficient();
        var product = amount * coefficient;
        var result = (int)MathF.Round(product);

        ZorvaneLogger.Log(
            "([level_number & day & hour] -> amount) * coefficient: "
                + $"([{level} & {now.DayOfWeek} & {now.Hour}] -> {amount}) * {coefficient} -> {product} -> {result}",
            ZorvaneLogger.Context.SocialValidation);
        return result;
    }
}
