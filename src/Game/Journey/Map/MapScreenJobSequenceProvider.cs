namespace Zorvane.Scripts.Screens;

/// <summary>Provides the jobs that run one after another when the journey's map is shown, such as popups.</summary>
public interface IMapScreenJobSequenceProvider
{
    /// <param name="playMapAnimationJob">The job that animates the player's progress on the map.</param>
    IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob);
}

/// <inheritdoc/>
public sealed class MapScreenJobSequenceProvider(
    LazyInject<IBasicScreenJobProvider> basicJobs,
    LazyInject<IJourneyManager> journey,
    LazyInject<ILiveOpsCreativeManager> creatives,
    LazyInject<IBonusLevelsJobsProvider> bonusLevels,
    LazyInject<IMissionsJobsProvider> missions) : IMapScreenJobSequenceProvider
{
    public IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob) =>
    [
        SimpleJob.Prepare(() => basicJobs.Value!.BasicScreensSequenceJob),
        SimpleJob.Prepare(() => journey.Value!.CreateJobProgressionEventPopupsJob(
            sourceScreen,
            JourneySurfacingTriggerType.MapOpen,
            ScreenNames.ProgressionEventMap,
            ignorePopupShow: static () => false)),
        playMapAnimationJob,
        SimpleJob.Prepare(ManualRewardsPopupManager.CreateShowManualRewardsPopupJob),
        SimpleJob.Prepare(() => creatives.Value!.GetShowCreativeJob()),
        SimpleJob.Prepare(() => bonusLevels.Value!.GetShowFtuePopupJob()),
        SimpleJob.Prepare(() => bonusLevels.Value!.GetShowBonusLevelsPopupJob()),
        SimpleJob.Prepare(() => missions.Value!.GetMissionsShowOnboardingOverlayJob()),
        // For rewards that have arrived in the meantime.
        SimpleJob.Prepare(ManualRewardsPopupManager.CreateShowManualRewardsPopupJob),
    ];
}
