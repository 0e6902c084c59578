namespace Zorvane.Scripts.Managers;

/// <summary>What may bring the journey to the player's mind.</summary>
public enum JourneySurfacingTriggerType { LobbyStatsViewADay = 0, ClassicGamesADay = 1, DcWin = 2, MapOpen = 3, AwardsOpen = 4 }

/// <summary>Stands in for the journey events: none is on.</summary>
public sealed class ProgressionEventManager : IJourneyManager
{
    public event Action? ActiveJourneyUpdated { add { } remove { } }
    public event Action? LevelCompleted { add { } remove { } }

    public Task FetchingTask => Task.CompletedTask;
    public ProgressionEventSaveData? GetActiveEventSaveData() => null;
    public void Initialize() { }

    public bool IsEventActive() => false;
    public bool IsEventPlayableByConditions(out bool isCompleted) => isCompleted = false;
    public void TrySetNewActiveEvent() { }
    public void CheckSave() { }
    public bool CheckTabToGlow() => false;
    public void SeeSurfacingPopupForActiveEvent() { }
    public void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement) { }

    /// <summary>Whether the event is the short journey that invites a player in.</summary>
    public bool IsActivationJourney(int eventId) => false;

    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData sourceScreen, JourneySurfacingTriggerType trigger, string? analyticsSourceScreen, Func<bool> ignorePopupShow) =>
        SimpleJob.Nothing;
}
