namespace Zorvane.Scripts.Game;

/// <summary>Introduces new players to the daily missions.</summary>
public interface IMissionsJobsProvider
{
    /// <summary>Returns the job that points at the button for the missions.</summary>
    IJob GetMissionsShowOnboardingOverlayJob();

    /// <summary>Returns the job that explains the missions.</summary>
    IJob GetMissionsShowOnboardingCardJob();
}
