namespace Zorvane.Scripts.Managers;

/// <summary>The journey through levels, as other areas see it.</summary>
public interface IJourneyManager
{
    /// <summary>Ends when the journeys of the day are there.</summary>
    Task FetchingTask { get; }
    void Initialize();

    /// <summary>Shows what is new on the journey, unless it is to be ignored when the job's turn comes.</summary>
    IJob CreateJobProgressionEventPopupsJob(
        IScreenData sourceScreen, JourneySurfacingTriggerType trigger, string? analyticsSourceScreen, Func<bool> ignorePopupShow);
}
