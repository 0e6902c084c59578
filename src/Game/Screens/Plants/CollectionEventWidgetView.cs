namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>
/// The state of the collection events, as shown by a widget. <see cref="Off"/> means that there is nothing to show.
/// </summary>
public enum CollectionEventWidgetStateType { Off, Active, Completed, Scheduled, NotScheduled }

/// <summary>Shows the plant of a collection event with its progress and a timer.</summary>
public sealed partial class CollectionEventWidgetView : LobbyScreenWidget
{
    /// <summary>Whether there is anything to show.</summary>
    public UIStateBool shownState = [];
    /// <summary>A label with the plant's name or the event's state. Null in the small version.</summary>
    public Localized? stateText;
    /// <summary>The label of the timer. Null in the small version.</summary>
    public Localized? timerText;
    public TimerView timerView = null!;
    public SceneObject plantHolder = null!;
    public ProgressBarWithDividers progressBar = null!;
    /// <summary>The icon of the tiles to collect.</summary>
    public Image icon = null!;

    ICollectionEventsManager events = null!;
    ICollectionEventsNavigationEvaluator evaluator = null!;
    CollectionEventsAssets assets = null!;
    IAnalytics analytics = null!;
    IZorvaneNavigation navigation = null!;

    PlantProgressView? plantProgressView;
    /// <summary>The targets of the steps into which the progress bar is currently divided.</summary>
    int[]? shownTargets;
    /// <summary>The game time of the next refresh, in seconds.</summary>
    int nextRefresh = 1;

    /// <summary>
    /// Raised when the displayed objective or the state changes, unless there is nothing left to show.
    /// </summary>
    public event Action? Changed;

    public CollectionEventWidgetStateType State { get; private set; }
    /// <summary>The objective whose plant is shown: the active one or, if there is none, the last one.</summary>
    public Objective? DisplayedObjective { get; private set; }

    [Inject]
    void Construct(
        ICollectionEventsManager events,
        ICollectionEventsNavigationEvaluator evaluator,
        CollectionEventsAssets assets,
        IAnalytics analytics,
        IZorvaneNavigation navigation)
    {
        this.events = events;
        this.evaluator = evaluator;
        this.assets = assets;
        this.analytics = analytics;
        this.navigation = navigation;
    }

    protected override void OnFirstFrame() => events.OnConfigUpdated += Refresh;
    protected override void OnDestroyed() => events?.OnConfigUpdated -= Refresh;

    protected override void OnFrame()
    {
        if (Time.Now < nextRefresh) return;

        nextRefresh = (int)Time.Now + 1;
        Refresh();
    }

    public override void Refresh()
    {
        // An objective that the player has completed is skipped here, even if its time is not up yet.
        var openObjective = events.GetFirstAvailableOrScheduledObjective();
        var isActive = events.IsObjectiveActive(openObjective);
        var displayed = isActive ? openObjective : events.GetPreviousObjective(openObjective);
        var state = GetState(openObjective, displayed);

        var isChanged = displayed != DisplayedObjective || state != State;
        State = state;
        shownState.SetState(state != CollectionEventWidgetStateType.Off);
        if (state == CollectionEventWidgetStateType.Off) return;

        ShowTime(openObjective, isActive);
        ShowProgress(displayed);
        if (displayed is not null) ShowPlant(displayed);
        ShowStateText();
        if (isActive) events.SeeAvailableEventAndObjective();

        DisplayedObjective = displayed;
        if (isChanged) Changed?.Invoke();
    }

    CollectionEventWidgetStateType GetState(Objective? openObjective, Objective? displayed)
    {
        var displayedEvent = displayed is null ? null : events.GetEventById(displayed.Config.CollectionEventId);
        var isEnabled = evaluator.IsCollectionWidgetEnabledFromConfig(LobbyType, displayedEvent);
        if (!events.HasAnyEvents || !isEnabled) return CollectionEventWidgetStateType.Off;

        if (events.IsObjectiveActive(openObjective)) return CollectionEventWidgetStateType.Active;

        var isCompletedEarly = displayed is { IsCompleted: true } && events.IsObjectiveActive(displayed);
        if (isCompletedEarly) return CollectionEventWidgetStateType.Completed;

        return openObjective is null
            ? CollectionEventWidgetStateType.NotScheduled
            : CollectionEventWidgetStateType.Scheduled;
    }

    /// <summary>
    /// Shows the time left for the active objective, or until the next one starts. Hidden if that time is unknown.
    /// </summary>
    void ShowTime(Objective? openObjective, bool isActive)
    {
        var target = (isActive ? openObjective?.EndDate : openObjective?.StartDate) ?? DateTime.MaxValue;
        var isKnown = target.Year < DateTime.MaxValue.Year;

        timerView.SetVisibilityState(isKnown);
        if (timerText.Alive())
        {
            timerText.Object.SetActive(isKnown);
            timerText.Term = isActive ? "Plants/Left" : "Plants/Next";
        }

        if (isKnown) timerView.Init(target, Refresh);
    }

    void ShowProgress(Objective? displayed)
    {
        int[] targets = [.. (displayed?.Steps ?? []).Select(static step => step.Target)];
        if (shownTargets is null || !shownTargets.SequenceEqual(targets))
        {
            shownTargets = targets;
            progressBar.Init(targets, keepProgress: false);
        }
        progressBar.SetProgress(displayed?.Collected ?? 0, animate: false, keepProgress: false);
        progressBar.Interactable = State == CollectionEventWidgetStateType.Active;
    }

    /// <summary>Shows the objective's plant, replacing the current one only if the objective has changed.</summary>
    void ShowPlant(Objective displayed)
    {
        if (displayed.ObjectiveId != DisplayedObjective?.ObjectiveId)
        {
            plantProgressView = PlantProgressView.Place(assets, displayed, plantHolder);
            ZorvaneLogger.Log(
                $"CollectionEventWidgetView state: {State} objectiveToDisplay: {displayed.ObjectiveId}",
                ZorvaneLogger.Context.CollectionEvents);
        }
        plantProgressView?.Init(displayed, skipAnimation: true, isLobby: true);

        var tile = displayed.GetCurrentStepConfig().Tile.Id;
        if (assets.TryGetTileSet(tile, out var tileSet)) icon.Sprite = tileSet.Icon;
    }

    /// <summary>Shows the name of the growing plant, or the state if there is none.</summary>
    void ShowStateText()
    {
        if (!stateText.Alive()) return;

        var isGrowing = State == CollectionEventWidgetStateType.Active && plantProgressView is not null;
        stateText.Term = isGrowing ? plantProgressView!.nameTerm : $"Plants/{State}";
    }

    public void OnClickWidgetButton()
    {
        if (!Object.GetInParents<UIScreenWithoutIntent>().IsActive()) return;

        var isOnTab = LobbyType is LobbyScreen.ProgressionEvent or LobbyScreen.Classic;
        var screen = isOnTab ? ScreenNames.GetScreenNameByLobbyType(LobbyType) : "";
        analytics.LogScreenInteraction("meta_object", screen, gameType: null);

        TaskExtensions.RunTask(() => navigation.NavigateTo<PlantRoomScreen, PlantRoomScreenIntent>(
            new(LobbyType) { NewNavigation = ZorvaneConfig.NewNavigationEnabled },
            pushWithOpenAnimation: true,
            popWithCloseAnimation: true));
    }
}
