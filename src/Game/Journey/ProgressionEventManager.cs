namespace Zorvane.Scripts.Managers;

/// <summary>What may bring the journey to the player's mind.</summary>
public enum JourneySurfacingTriggerType { ClassicGamesADay = 1 }

/// <summary>Stands in for the journey events: none is on.</summary>
public sealed class ProgressionEventManager : IJourneyManager
{
    public Task FetchingTask => Task.CompletedTask;
    public void Initialize() { }

    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData sourceScreen, JourneySurfacingTriggerType trigger, string? analyticsSourceScreen, Func<bool> ignorePopupShow) =>
        SimpleJob.Nothing;
}
