namespace Zorvane.Scripts.Managers;

/// <summary>Tells of the levels beside the journey.</summary>
public interface IBonusLevelsJobsProvider
{
    /// <summary>Shows once where they are.</summary>
    IJob GetShowFtuePopupJob(bool newNavigationEnabled);
    IJob GetShowBonusLevelsPopupJob();
}

/// <summary>Stands in for what is told of them: there is nothing to tell.</summary>
public sealed class BonusLevelsJobsProvider : IBonusLevelsJobsProvider
{
    public IJob GetShowFtuePopupJob(bool newNavigationEnabled) => SimpleJob.Nothing;
    public IJob GetShowBonusLevelsPopupJob() => SimpleJob.Nothing;
}
