namespace Zorvane.Scripts.Game;

/// <summary>Introduces players to the daily missions.</summary>
public interface IMissionsJobsProvider
{
    /// <summary>Returns the job that shows an overlay pointing at the missions button.</summary>
    IJob GetMissionsShowOnboardingOverlayJob();

    /// <summary>Returns the job that shows a card explaining the missions.</summary>
    IJob GetMissionsShowOnboardingCardJob();
}
