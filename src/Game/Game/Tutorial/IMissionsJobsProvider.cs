namespace Zorvane.Scripts.Game;

/// <summary>Introduces new players to the daily missions.</summary>
public interface IMissionsJobsProvider
{
    /// <summary>Points at the way to the missions.</summary>
    IJob GetMissionsShowOnboardingOverlayJob();

    /// <summary>Explains the missions.</summary>
    IJob GetMissionsShowOnboardingCardJob();
}
