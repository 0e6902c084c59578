namespace Zorvane.Scripts.Configs;

/// <summary>
/// Loads journey events, sorted by priority. Regular events that overlap with the one before them are removed.
/// </summary>
public sealed class ProgressionEventConfigLoader : LevelBanksConfigLoader
{
    public ProgressionEventConfigLoader(string fileKey) : base(fileKey) => Preload();

    /// <summary>Whether the file has ever been downloaded, even if the copy is now damaged or missing.</summary>
    public bool HasUrl => CachedFileUrl != "";

    protected override void OnDataLoaded(ZorvaneProgressionEvent? data)
    {
        if (data is null) return;

        base.OnDataLoaded(data);
        data.Events = [.. data.Events.Where(IsPlayable).OrderByDescending(static journey => journey.Priority)];
        while (RemoveOverlapping(data.Events)) { }
    }

    bool IsPlayable(ProgressionEvent journey)
    {
        var isMissingConfig = journey.Levels.Exists(static level => level.Config is null);
        if (journey.Levels is not [] && !isMissingConfig) return true;

        ZorvaneLogger.LogError(
            $"Skipped event {journey.Id} of \"{Key}\": it has no levels, or a level without a config",
            ZorvaneLogger.Context.ProgressionEvents);
        return false;
    }

    /// <summary>
    /// Removes events that overlap with the one before them. Returns whether any were removed. If so, call this again,
    /// because the new neighbours may overlap as well.
    /// </summary>
    static bool RemoveOverlapping(List<ProgressionEvent> events)
    {
        var count = events.Count;
        for (var i = 0; i < events.Count - 1; i++)
        {
            if (events[i].EventOverlaps(events[i + 1])) events.RemoveAt(i + 1);
        }
        return events.Count < count;
    }
}
