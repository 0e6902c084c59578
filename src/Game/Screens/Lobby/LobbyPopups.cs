/*
 * Builds the list of popup jobs for a lobby tab, with the same first and last groups around the
 * jobs of that tab. The private methods each return one group, and the public ones join them in
 * display order. The injected services are read inside lambdas, so building the list doesn't
 * resolve them yet.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>
/// Creates the jobs that show popups and hints on the Home, Classic and Daily tabs, in order. Each job checks its
/// conditions when it runs.
/// </summary>
public sealed class LobbyPopups(
    LazyInject<IBasicScreenJobProvider> basicJobs,
    LazyInject<IMissionsJobsProvider> missions,
    LazyInject<IJourneyManager> journey,
    LazyInject<ILiveOpsCreativeManager> creatives)
{
    public IEnumerable<IJob> GetHomeJobs(HomeScreen screen) =>
    [
        .. GetFirstJobs(),
        .. GetDailyJobs(screen, screen.daily.progressView!),
        .. GetJourneyJobs(
            screen,
            ScreenNames.LobbyScreen,
            JourneySurfacingTriggerType.DcWin,
            JourneySurfacingTriggerType.LobbyStatsViewADay,
            JourneySurfacingTriggerType.ClassicGamesADay),
        .. GetLastJobs(),
    ];

    /// <summary>
    /// This screen has no daily progress view, so the daily group and the DcWin trigger are left
    /// out.
    /// </summary>
    public IEnumerable<IJob> GetClassicJobs(ClassicScreen screen) =>
    [
        .. GetFirstJobs(),
        .. GetJourneyJobs(
            screen,
            ScreenNames.StatsScreen,
            JourneySurfacingTriggerType.LobbyStatsViewADay,
            JourneySurfacingTriggerType.ClassicGamesADay),
        .. GetLastJobs(),
    ];

    /// <summary>
    /// The journey jobs need two calls here, because a call passes one source for all its triggers:
    /// DcWin goes with the daily screen, the other two with the stats screen.
    /// </summary>
    public IEnumerable<IJob> GetDailyJobs(DailyScreen screen) =>
    [
        .. GetFirstJobs(),
        .. GetDailyJobs(screen, screen.progressView),
        .. GetJourneyJobs(screen, ScreenNames.DailyScreen, JourneySurfacingTriggerType.DcWin),
        .. GetJourneyJobs(
            screen,
            ScreenNames.StatsScreen,
            JourneySurfacingTriggerType.LobbyStatsViewADay,
            JourneySurfacingTriggerType.ClassicGamesADay),
        .. GetLastJobs(),
        new SimpleJob(() =>
        {
            // Comes after the last group, so the explanation follows the popups. It runs
            // synchronously, hence the completed task.
            screen.ExplainMissedDay();
            return Task.CompletedTask;
        }),
    ];

    IEnumerable<IJob> GetFirstJobs() =>
    [
        SimpleJob.Prepare(() => basicJobs.Value!.BasicScreensSequenceJob),
        SimpleJob.Prepare(() => missions.Value!.GetMissionsShowOnboardingOverlayJob()),
    ];

    static IEnumerable<IJob> GetDailyJobs(IScreenData screen, DailyProgressView progress) =>
    [
        new DailyProgressAndShowDcAwardsJob(screen, progress),
        SimpleJob.Prepare(static () => RateUsManager.CreateShowRateUsJob(RateUsTriggerType.RateUsTriggerAfterDC)),
    ];

    /// <summary>
    /// Creates one job per trigger in the order of the arguments, so the home tab gets three.
    /// SkipPopups is read whenever ignorePopupShow is called, not when the job is created, and a
    /// missing intent counts as not skipping.
    /// </summary>
    IEnumerable<IJob> GetJourneyJobs(
        BaseLobbyScreen<EmptyLobbyScreenIntent> screen,
        string source,
        params IEnumerable<JourneySurfacingTriggerType> triggers) =>
        triggers.Select(trigger => SimpleJob.Prepare(() => journey.Value!.CreateJobProgressionEventPopupsJob(
            screen, trigger, source, ignorePopupShow: () => screen.Intent is { SkipPopups: true })));

    IEnumerable<IJob> GetLastJobs() =>
    [
        SimpleJob.Prepare(ManualRewardsPopupManager.CreateShowManualRewardsPopupJob),
        SimpleJob.Prepare(() => creatives.Value!.GetShowCreativeJob()),
        // Again, for gifts received in the meantime.
        SimpleJob.Prepare(ManualRewardsPopupManager.CreateShowManualRewardsPopupJob),
    ];
}
