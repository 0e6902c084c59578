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

    /// <summary>Whether a journey runs, is unlocked, and has its pictures here.</summary>
    bool IsEventActive();
    /// <summary>The same before the pictures have come; tells besides whether the player has reached its end.</summary>
    bool IsEventPlayableByConditions(out bool isCompleted);
    /// <summary>Begins the journey that waits to run, if there is one and none runs.</summary>
    void TrySetNewActiveEvent();
    /// <summary>Brings what earlier versions kept into today's form.</summary>
    void CheckSave();
    /// <summary>There is something new that the way to the journey may point at.</summary>
    bool CheckTabToGlow();

    /// <summary>The player knows of the journey that runs and needs no popup to tell.</summary>
    void SeeSurfacingPopupForActiveEvent();
    /// <summary>Opens the next level, or the map when there is none.</summary>
    void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement);

    /// <summary>Shows what is new on the journey, unless it is to be ignored when the job's turn comes.</summary>
    IJob CreateJobProgressionEventPopupsJob(
        IScreenData sourceScreen, JourneySurfacingTriggerType trigger, string? analyticsSourceScreen, Func<bool> ignorePopupShow);
}
