namespace Zorvane.Scripts.Managers;

/// <summary>The journey through levels, as other areas see it.</summary>
public interface IJourneyManager
{
    /// <summary>Ends when the journeys of the day are there.</summary>
    Task FetchingTask { get; }

    /// <summary>Another journey runs now, or none.</summary>
    event Action? ActiveJourneyUpdated;
    /// <summary>A level was won and kept.</summary>
    event Action? LevelCompleted;

    /// <summary>How far the player is on the journey that runs; null without one.</summary>
    ProgressionEventSaveData? GetActiveEventSaveData();

    void Initialize();

    /// <summary>Shows what is new on the journey, unless it is to be ignored when the job's turn comes.</summary>
    IJob CreateJobProgressionEventPopupsJob(
        IScreenData sourceScreen, JourneySurfacingTriggerType trigger, string? analyticsSourceScreen, Func<bool> ignorePopupShow);
}
