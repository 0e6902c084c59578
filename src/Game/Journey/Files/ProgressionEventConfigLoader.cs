namespace Zorvane.Scripts.Configs;

/// <summary>
/// Loads journey events, sorted by priority. Regular events, which are for all players at the same time, are removed if
/// they overlap with the one before them.
/// </summary>
public sealed class ProgressionEventConfigLoader : LevelBanksConfigLoader
{
    /// <summary>Starts loading the copy of the file that was downloaded last.</summary>
    public ProgressionEventConfigLoader(string fileKey) : base(fileKey) => Preload();

    /// <summary>Whether the file has ever been downloaded, even if the copy is now damaged or missing.</summary>
    public bool HasUrl => CachedFileUrl != "";

    protected override void OnDataLoaded(ZorvaneProgressionEvent? data)
    {
        if (data is null) return;

        base.OnDataLoaded(data);
        data.Events = [.. data.Events.Where(IsPlayable).OrderByDescending(static journey => journey.Priority)];
        RemoveOverlapping(data.Events);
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
    /// Removes events that overlap with the one before them, which has the same or a higher priority. Only neighbours
    /// are compared.
    /// </summary>
    static void RemoveOverlapping(List<ProgressionEvent> events)
    {
        int previousCount;
        do
        {
            previousCount = events.Count;
            for (var i = 0; i < events.Count - 1; i++)
            {
                if (events[i].EventOverlaps(events[i + 1])) events.RemoveAt(i + 1);
            }
        }
        while (events.Count < previousCount);   // the remaining events have new neighbours, which may overlap as well
    }
}
