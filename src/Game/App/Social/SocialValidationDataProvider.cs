namespace Zorvane.Scripts.Managers;

/// <summary>Tells how many others play or retry a level of a journey at this hour, by two tables that the event names.</summary>
public sealed class SocialValidationDataProvider
{
    const string ConfigKey = "JourneySocialValidationConfig";

    ProgressionEventConfig.SocialValidationConfig journeySocialValidationConfig;
    /// <summary>Read when somebody asks for a number: most starts end without.</summary>
    Lazy<SocialConfigCsvParser?>? playing, retrying;

    /// <summary>Both tables are here and can be read.</summary>
    public bool HasParsedData() => playing?.Value is not null && retrying?.Value is not null;

    /// <summary>How likely the end of a game tells the number.</summary>
    public float ShowInfoRate() => journeySocialValidationConfig.EndGamePopupShowInfoRate;

    /// <summary>A little different at each call, so that it looks alive; 0 when nothing is known.</summary>
    public int GetPlayersPlayingAmount(int level) => GetPlayersAmount(level, playing?.Value);

    /// <inheritdoc cref="GetPlayersPlayingAmount"/>
    public int GetPlayersRetryingAmount(int level) => GetPlayersAmount(level, retrying?.Value);

    public static float GetRandomCoefficient() => float.Lerp(0.95f, 1.05f, GlobalRandom.Value);

    /// <summary>Fetches the tables of an event and keeps in mind which they are.</summary>
    public void DownloadData(ProgressionEventConfig.SocialValidationConfig config) => TaskExtensions.RunTask(async () =>
    {
        journeySocialValidationConfig = config;
        var (playingJob, retryingJob) = CreateJobs();
        await Task.WhenAll(playingJob?.FetchData(config.PlayingConfigUrl) ?? Task.CompletedTask,
            retryingJob?.FetchData(config.RetryingConfigUrl) ?? Task.CompletedTask);
        SimpleStorage.Instance.Save(ConfigKey, config);
        (playing, retrying) = (TableOf(playingJob), TableOf(retryingJob));
    });

    /// <summary>Takes the tables that were fetched last.</summary>
    public void TryLoadCachedData()
    {
        journeySocialValidationConfig = SimpleStorage.Instance.Load<ProgressionEventConfig.SocialValidationConfig>(ConfigKey, default);
        var (playingJob, retryingJob) = CreateJobs();
        (playing, retrying) = (TableOf(playingJob), TableOf(retryingJob));
    }

    (CsvConfigLoadJob? Playing, CsvConfigLoadJob? Retrying) CreateJobs()
    {
        return (Create(journeySocialValidationConfig.PlayingConfigUrl), Create(journeySocialValidationConfig.RetryingConfigUrl));

        static CsvConfigLoadJob? Create(string? url) => string.IsNullOrEmpty(url) ? null : new(url);
    }

    /// <summary>A table that cannot be read is none, which is logged, and is not kept.</summary>
    static Lazy<SocialConfigCsvParser?> TableOf(CsvConfigLoadJob? job) => new(() =>
    {
        if (job?.GetFilePath() is not { } path) return null;
        try { return new(path); }
        catch (Exception e)
        {
            ZorvaneLogger.LogException(e);
            Log.Guard(job.DropFile);
            return null;
        }
    });

    static int GetPlayersAmount(int level, SocialConfigCsvParser? table)
    {
        if (table is null) return 0;
        var now = Time.Local;
        var amount = table.GetPlayersAmountForLevel(level, new(now.DayOfWeek, now.Hour, now.Minute));
        var coefficient = GetRandomCoefficient();
        var product = amount * coefficient;
        var result = (int)MathF.Round(product);
        ZorvaneLogger.Log("([level_number & day & hour] -> amount) * coefficient: "
            + $"([{level} & {now.DayOfWeek} & {now.Hour}] -> {amount}) * {coefficient} -> {product} -> {result}",
            ZorvaneLogger.Context.SocialValidation);
        return result;
    }
}
