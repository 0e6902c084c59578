namespace Zorvane.Scripts.Managers;

/// <summary>
/// Provides the number of other players currently playing or retrying a journey level, based on two tables from the
/// server.
/// </summary>
public sealed class SocialValidationDataProvider
{
    const string ConfigKey = "JourneySocialValidationConfig";

    ProgressionEventConfig.SocialValidationConfig journeySocialValidationConfig;
    Lazy<SocialConfigCsvParser?>? playing;
    Lazy<SocialConfigCsvParser?>? retrying;

    /// <summary>Whether both tables are available and valid.</summary>
    public bool HasParsedData() => playing?.Value is not null && retrying?.Value is not null;

    /// <summary>Returns the probability that the number of other players is shown after a journey game.</summary>
    public float ShowInfoRate() => journeySocialValidationConfig.EndGamePopupShowInfoRate;

    /// <summary>
    /// Returns the number of players on a level, or 0 if unknown. Varies slightly between calls, so that it looks live.
    /// </summary>
    public int GetPlayersPlayingAmount(int level) => GetPlayersAmount(level, playing?.Value);

    /// <summary>
    /// Like <see cref="GetPlayersPlayingAmount"/>, but only counts players who are retrying the level.
    /// </summary>
    public int GetPlayersRetryingAmount(int level) => GetPlayersAmount(level, retrying?.Value);

    public static float GetRandomCoefficient() => float.Lerp(0.95f, 1.05f, GlobalRandom.Value);

    /// <summary>Downloads the tables, and saves the config for later launches.</summary>
    public void DownloadData(ProgressionEventConfig.SocialValidationConfig config) => TaskExtensions.RunTask(async () =>
    {
        journeySocialValidationConfig = config;
        await Task.WhenAll(Download(config.PlayingConfigUrl), Download(config.RetryingConfigUrl));

        SimpleStorage.Instance.Save(ConfigKey, config);
        UseDownloadedTables();
    });

    /// <summary>Uses the most recently downloaded tables, if there are any.</summary>
    public void TryLoadCachedData()
    {
        journeySocialValidationConfig =
            SimpleStorage.Instance.Load<ProgressionEventConfig.SocialValidationConfig>(ConfigKey, default);
        UseDownloadedTables();
    }

    static Task Download(string? url) => CreateJob(url)?.FetchData(url) ?? Task.CompletedTask;

    static CsvConfigLoadJob? CreateJob(string? url) => string.IsNullOrEmpty(url) ? null : new(url);

    /// <summary>Provides the configured tables. They are parsed on first use.</summary>
    void UseDownloadedTables()
    {
        playing = CreateLazyTable(journeySocialValidationConfig.PlayingConfigUrl);
        retrying = CreateLazyTable(journeySocialValidationConfig.RetryingConfigUrl);
    }

    static Lazy<SocialConfigCsvParser?> CreateLazyTable(string? url) =>
        new(() => CreateJob(url)?.Read(static path => new SocialConfigCsvParser(path)));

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
