using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The journey's map page, where the player advances from level to level. If no journey is active, shows the reason
/// instead.
/// </summary>
public sealed partial class ProgressionEventsMapScreen : BackwardScreen<ProgressionEventMapIntent>, IMapViewInfoProvider
{
    const int PlayCooldownMilliseconds = 1000;

    static readonly HashSet<int> mapOpenedEventIds = [];

    static ProgressionEventsMapScreen() => Statics.OnReset(mapOpenedEventIds.Clear);

    public ProgressionEventMapView mapView = null!;
    public ProgressionEventDefaultConfig buildInConfig = null!;
    public ProgressionEventsPlayButtonView playButtonView = null!;
    public ProgressionEventUiStateView eventStates = [];
    public ProgressionEventTimerStateView timerState = [];
    public ChallengesLeftView challengesLeftView = null!;
    public Localized journeyName = null!;
    public TimerView timeLeftView = null!;
    /// <summary>The timer on one of the cards that can be shown instead of the map.</summary>
    public TimerView? secondaryTimeLeftView;
    public ProgressionEventsDownloadView downloadProgressView = null!;
    public SwipeComponent swipe = null!;
    public BestLevelBadge[] bestLevelBadges = [];
    public SoundEffectPlayer levelCompleteSoundEffect = null!;
    public SoundEffectPlayer bannerCompleteSoundEffect = null!;
    public ShareButtonContainer shareButtonContainerTemplate = null!;
    /// <summary>
    /// The position of the share button, relative to the lower right corner of the map element at the end of the path.
    /// </summary>
    public Vector2 shareButtonContainerPosition = new(-Look.Edge, MapElementController.DoorHeight - 140);
    public CollectionEventWidgetView collectionEventWidgetView = null!;

    IUpdateManager updates = null!;
    IBestLevelDataProvider bestLevels = null!;
    IRemoteConfig remoteConfig = null!;
    IEconomyInitializeHelper economyInitializer = null!;
    EconomyManager economy = null!;

    JobsSequenceOnScreen? popups;
    string? lastLoggedMapState;
    bool isTryOpenNextGameClicked;

    IJourneyManager Journey => Intent!.JourneyManager;
    IJourneySaveManager Saves => Intent!.SaveManager;
    ZorvaneProgressionEventData? ActiveEventData => Journey.ActiveProgressionEventData;

    public override string ScreenName() => ScreenNames.ProgressionEventMap;

    /// <summary>Whether the player has opened the map of this journey since launch.</summary>
    public static bool OpenedMapForEvent(int eventId) => mapOpenedEventIds.Contains(eventId);

    [Inject]
    void Construct(
        IUpdateManager updates,
        IBestLevelDataProvider bestLevels,
        IRemoteConfig remoteConfig,
        IEconomyInitializeHelper economyInitializer,
        EconomyManager economy)
    {
        this.updates = updates;
        this.bestLevels = bestLevels;
        this.remoteConfig = remoteConfig;
        this.economyInitializer = economyInitializer;
        this.economy = economy;
    }

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        Journey.TrySetNewActiveEvent();
        SetMapScreenState();
        downloadProgressView.Initialize(OnNewEventDownloaded);
        collectionEventWidgetView.LobbyType = LobbyScreen.ProgressionEvent;
        Log.Guard(collectionEventWidgetView.Refresh);
    }

    public override void OnResume()
    {
        isTryOpenNextGameClicked = false;
        base.OnResume();
        Log.Guard(collectionEventWidgetView.Refresh);
        RefreshState();
    }

    public override void OnClose()
    {
        StopMapAnimations();
        base.OnClose();
    }

    protected override void OnEnabled()
    {
        lastLoggedMapState = null;
        base.OnEnabled();
        if (MapInitialized) PrepareMap();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopMapAnimations();
    }

    public override Task SkipOpenAnimation()
    {
        Get<Animator>()?.Play("Idle");
        return Task.CompletedTask;
    }

    /// <summary>Opens the awards on a swipe to the left, if the map and the awards are pages side by side.</summary>
    public void OnSwipe(SwipeComponent.SwipeType direction)
    {
        if (direction == SwipeComponent.SwipeType.left) Intent?.SwitchTabAction?.Invoke(SwipeComponent.SwipeType.right);
    }

    public void OnClickUpdateButton() => updates.ShowUpdateFlow(immediate: false);

    /// <summary>
    /// Starts the next level. Further clicks are ignored for a moment, so that a double click does not start it twice.
    /// </summary>
    public void OnClickPlayLevelButton() => TaskExtensions.RunTask(async () =>
    {
        if (isTryOpenNextGameClicked) return;

        TryOpenNextGame();
        isTryOpenNextGameClicked = true;
        await Time.Delay(PlayCooldownMilliseconds);
        isTryOpenNextGameClicked = false;
    });

    public void OnClickLevel(int levelNumber)
    {
        if (DebugOptions.TapAnyLevelNodeToPlay) DebugPlayLevel(levelNumber);
        else if (levelNumber == Journey.GetNextLevelNumber(clampLevels: false))
        {
            Sounds.Button.Play();
            OnClickPlayLevelButton();
        }
    }

    void TryOpenNextGame()
    {
        var isReopened = CheckNewEventReInit();
        if (isReopened) return;
        if (!Journey.IsEventActive())
        {
            SetMapScreenState();   // shows why, such as the download of the journey's new pictures
            return;
        }
        if (Saves.IsCompleted(ActiveEventData!.EventData.Id)) return;

        StopMapAnimations();
        Journey.OpenNextGame(ScreenName(), cancelIfBlockingOfflineMatch: false, placement: "");
    }

    /// <summary>
    /// Reopens the journey's pages if a different journey has become active. Returns whether they were reopened.
    /// </summary>
    bool CheckNewEventReInit()
    {
        if (!MapInitialized || IsMapAnimationInProgress) return false;

        Journey.TrySetNewActiveEvent();
        if (MapInitializedId == ActiveEventData?.EventData.Id) return false;

        NavigationZorvane.SwitchToProgressionScreen(new(), animated: false);
        return true;
    }

    /// <summary>Refreshes the page unless another screen covers it. In that case, it is refreshed on resume.</summary>
    void RefreshIfOnTop()
    {
        if (Intent!.ProgressionEventNavigationScreen.IsActive()) RefreshState();
    }

    /// <summary>
    /// Refreshes the page. If the journey has ended during the map's animation, the animation finishes first.
    /// </summary>
    void RefreshState()
    {
        if (IsMapAnimationInProgress && IsJourneyOver) return;

        var isReopened = CheckNewEventReInit();
        if (!isReopened) SetMapScreenState();
    }

    void OnNewEventDownloaded()
    {
        if (!NavigationZorvane.InputEnabled) return;

        if (MapInitialized) RefreshState();
        else StartAwaitedJourney();
    }

    /// <summary>Starts the journey that the player has been waiting for.</summary>
    void StartAwaitedJourney()
    {
        Journey.TrySetNewActiveEvent();
        SetMapScreenState();
    }
}
