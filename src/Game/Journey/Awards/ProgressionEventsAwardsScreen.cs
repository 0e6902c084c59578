using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;

namespace Zorvane.Scripts.Screens;

/// <summary>The journey's awards page, which lists the medallions the player has won, three months at a time.</summary>
public sealed partial class ProgressionEventsAwardsScreen
    : CollectionsScreen<ProgressionEventMapIntent, AwardsCollectionCell, AwardsCollectionItem>
{
    /// <summary>
    /// If remote config sets a popup delay longer than this, the journey's popups are not shown on this page at all.
    /// </summary>
    const float MaxPopupDelaySeconds = 999;

    /// <summary>Whether there are any awards to show.</summary>
    public UIStateBool awardsState = [];
    public UpcomingAwardsPreview upcomingAwards = null!;
    public ProgressionEventsPlayButtonView playButtonView = null!;
    public ProgressionEventsDownloadView progressionEventsDownloadView = null!;
    public ProgressionEventUiStateView eventStates = [];
    public ProgressionEventTimerStateView timerState = [];
    public TimerView? timeLeftView;
    public SwipeComponent[] swipe = [];
    public Rectangle footer = null!;

    IAssetBundleProvider assetBundleProvider = null!;
    IBasicScreenJobProvider basicScreenJobProvider = null!;
    ILiveOpsCreativeManager liveOpsCreativeManager = null!;
    IJourneyConfigManager journeyConfigManager = null!;

    JobsSequenceOnScreen? screenSequenceJob;

    static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;

    public override string ScreenName() => ScreenNames.JourneyAwardsScreen;

    [Inject]
    void Construct(
        IAssetBundleProvider assetBundleProvider,
        IBasicScreenJobProvider basicScreenJobProvider,
        ILiveOpsCreativeManager liveOpsCreativeManager,
        IJourneyConfigManager journeyConfigManager)
    {
        this.assetBundleProvider = assetBundleProvider;
        this.basicScreenJobProvider = basicScreenJobProvider;
        this.liveOpsCreativeManager = liveOpsCreativeManager;
        this.journeyConfigManager = journeyConfigManager;
    }

    public override void OnScreenLoaded()
    {
        Journey.TrySetNewActiveEvent();
        base.OnScreenLoaded();
        progressionEventsDownloadView.Initialize(StartNextJourneyIfDue);
        OnResume();
        isScrollToBeLogged = true;
    }

    public override void OnResume()
    {
        base.OnResume();
        ShowNewAwards();
        TaskExtensions.RunTask(ShowScreenSequence);
        eventStates.SetState(Intent!.GetEventState());
        playButtonView.Refresh();   // the button must be visible to pick up the journey's colour
        SetUpTimer();
        MakeRoomForFooter();

        var hasAwards = collectionItems.Count > 0;
        awardsState.SetState(hasAwards);
        if (!hasAwards)
        {
            var rewardsBundleId = Journey.GetActiveEventSaveData()?.AssetBundleRewards;
            upcomingAwards.Show(Journey.ActiveProgressionEventData, rewardsBundleId);
        }
    }

    public override Task SkipOpenAnimation()
    {
        Get<Animator>()?.Play("Idle");
        return Task.CompletedTask;
    }

    public void OnClickPlayLevelButton()
    {
        if (this.IsActive()) Journey.OpenNextGame(ScreenName(), cancelIfBlockingOfflineMatch: false, placement: "");
    }

    /// <summary>
    /// Opens the map on a swipe to the right, if the map and the awards are pages side by side. The map is the page on
    /// the left.
    /// </summary>
    public void OnSwipe(SwipeComponent.SwipeType direction)
    {
        if (direction == SwipeComponent.SwipeType.right) Intent?.SwitchTabAction?.Invoke(SwipeComponent.SwipeType.left);
    }

    /// <summary>
    /// Starts the next journey if the current one is over, and refreshes the page. Called when the timer runs out, and
    /// when a journey has been downloaded.
    /// </summary>
    void StartNextJourneyIfDue()
    {
        if (!NavigationZorvane.InputEnabled) return;

        Journey.TrySetNewActiveEvent();
        OnResume();
    }

    void SetUpTimer()
    {
        var journey = Journey.ActiveProgressionEventData?.EventData;
        switch (Intent!.GetEventState())
        {
            case EventStates.Locked:
                // If daily challenge wins unlock the journey, there is no time to wait for.
                var unlockType = journeyConfigManager.GetUnlockJourneyType();
                if (unlockType != UnlockJourneyType.WithXDailyChallengeWins) timerState.SetState(TimerState.Locked);
                break;
            case EventStates.Active when journey is not null:
                var (target, state) = Journey.GetTimerOfActiveJourney();
                StartTimer(target, state);
                break;
            case EventStates.Countdown when journey is not null:
                StartTimer(journey.StartTime, TimerState.Countdown);
                break;
        }
    }

    void StartTimer(DateTime target, TimerState state)
    {
        // In the state Completed, no journey follows. If the target is in the past, the page would refresh endlessly.
        var refreshesPage = state != TimerState.Completed && target >= Time.Local;
        if (timeLeftView.Alive()) timeLeftView.Init(target, refreshesPage ? StartNextJourneyIfDue : null);
        timerState.SetState(state);
    }

    /// <summary>Runs the page's popups one after another. Does nothing if they are already running.</summary>
    Task ShowScreenSequence()
    {
        IScreenData source = Intent!.JobSequenceSourceScreenOverride ?? this;
        screenSequenceJob ??= new(source,
        [
            SimpleJob.Prepare(() => basicScreenJobProvider.BasicScreensSequenceJob),
            new SimpleJob(PlayAnimationOnAwards),
            SimpleJob.Prepare(() => Journey.CreateJobProgressionEventPopupsJob(
                source,
                JourneySurfacingTriggerType.AwardsOpen,
                ScreenName(),
                ignorePopupShow: AreJourneyPopupsSuppressed)),
            SimpleJob.Prepare(ManualRewardsPopupManager.CreateShowManualRewardsPopupJob),
            SimpleJob.Prepare(() => liveOpsCreativeManager.GetShowCreativeJob()),
            // For rewards that have arrived in the meantime.
            SimpleJob.Prepare(ManualRewardsPopupManager.CreateShowManualRewardsPopupJob),
        ]);
        return screenSequenceJob.Execute();
    }

    bool AreJourneyPopupsSuppressed() => journeyConfigManager.GetNewJourneyPopupDelay() > MaxPopupDelaySeconds;

    /// <summary>
    /// After a journey has been finished, makes its medallions shine and waits before the next journey is announced.
    /// </summary>
    async Task PlayAnimationOnAwards()
    {
        if (!Intent!.IsEventFinished) return;

        Intent.IsEventFinished = false;
        if (list?.Cells.FirstOrDefault() is not { } newest) return;

        var start = Time.NowExact;
        var shineFinished = new TaskCompletionSource();
        newest.Get<ProgressionEventAwardShineAnimationSequence>()!.Play(shineFinished.SetResult);
        await shineFinished.Task;
        if (AreJourneyPopupsSuppressed()) return;

        while (this.Alive() && !Time.HasPassed(start, journeyConfigManager.GetNewJourneyPopupDelay()))
        {
            await Time.NextFrame();
        }
    }
}
