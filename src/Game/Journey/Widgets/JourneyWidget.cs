using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The lobby widget that shows the player's progress in the journey and opens its map. The large variant can also start
/// the next level.
/// </summary>
public sealed partial class JourneyWidget : LobbyScreenWidget
{
    const float RefreshIntervalSeconds = 1;

    /// <summary>The elements shown while <see cref="IsJourneyRunning"/> is true, and while it is false.</summary>
    public UIStateBool journeyRunningState = [];
    /// <summary>The text that shows the number of levels won and the total.</summary>
    public TextParameters progress = null!;
    /// <summary>
    /// The journey's name. The small variant of the widget has neither this nor any of the following elements.
    /// </summary>
    public Localized? title;
    public TimerView? timer;
    public UIStateBool hasTimer = [];
    /// <summary>The levels shown on the path: the next one and those around it.</summary>
    public JourneyStation[] stations = [];
    public ProgressionEventsPlayButtonView? playButton;

    LazyInject<IJourneyManager> journeyManager = null!;
    LazyInject<IJourneySaveManager> saves = null!;
    IZorvaneNavigation navigation = null!;
    IAssetBundleProvider bundles = null!;
    Tween? nextRefresh;

    /// <summary>Whether the journey has been announced and its next level can be played.</summary>
    public bool IsJourneyRunning { get; private set; }

    IJourneyManager Journey => journeyManager.Value!;

    [Inject]
    void Construct(
        LazyInject<IJourneyManager> journeyManager,
        LazyInject<IJourneySaveManager> saves,
        IZorvaneNavigation navigation,
        IAssetBundleProvider bundles)
    {
        this.journeyManager = journeyManager;
        this.saves = saves;
        this.navigation = navigation;
        this.bundles = bundles;
    }

    public override void Refresh()
    {
        // Resume a journey that has already been announced, for example after a launch or once a reset device clock has
        // been corrected.
        if (saves.Value!.EventsSaves.Any(IsUnderWay)) Journey.TrySetNewActiveEvent();

        // A journey may become active before it has been announced to the player. Do not show it here until then.
        IsJourneyRunning = Journey.IsEventActive() && IsUnderWay(Journey.GetActiveEventSaveData()!);
        journeyRunningState.SetState(IsJourneyRunning);

        nextRefresh?.Kill();
        if (IsJourneyRunning)
        {
            Show(Journey.GetActiveEventSaveData()!, Journey.ActiveProgressionEventData!.EventData);
            return;
        }

        // The server may have provided newer assets that are still being downloaded. Check again in a moment.
        var lacksAssets = saves.Value!.EventsSaves.Any(save => IsUnderWay(save) && !save.AllAssetsCached(bundles));
        if (lacksAssets) nextRefresh = Tweens.After(this, RefreshIntervalSeconds, RefreshIfVisible).Unscaled();
    }

    /// <summary>
    /// Refreshes the widget if its tab is visible. A tab hidden by a game is refreshed when the player returns to it.
    /// Checks the parent, because the widget itself can be hidden until a journey is running.
    /// </summary>
    void RefreshIfVisible()
    {
        if (Object.Parent!.ActiveInHierarchy) Refresh();
    }

    /// <summary>Whether the journey has been announced, and is neither over nor completed.</summary>
    static bool IsUnderWay(ProgressionEventSaveData save) =>
        save is { EventState.WasPopupShown: true } && save.GetRemainingTime() > TimeSpan.Zero && !save.IsCompleted();

    void Show(ProgressionEventSaveData save, ProgressionEvent running)
    {
        progress["WON"] = save.LevelCompleted.ToString(CultureInfo.InvariantCulture);
        progress["ALL"] = save.Levels.Length.ToString(CultureInfo.InvariantCulture);
        if (title.Alive()) title.SetTermOrText(running.TitleTranslationKey, running.TitleTranslationText);
        hasTimer.SetState(running.Config.ShowTimer && running.IsEventEndTimeSet());
        if (timer.Alive()) timer.Init(running.EndTime, Refresh);
        ShowStations(running.Levels, save.LevelCompleted);
        if (playButton.Alive()) playButton.Refresh();
    }

    /// <summary>Shows the next level in the middle, or as close to it as the ends of the path allow.</summary>
    void ShowStations(List<Level<IGameLogicComponentsProvider>> levels, int levelsWon)
    {
        var nextLevelIndex = levelsWon;
        var lastStart = Math.Max(0, levels.Count - stations.Length);
        var start = Math.Clamp(nextLevelIndex - stations.Length / 2, 0, lastStart);
        for (var i = 0; i < stations.Length; i++)
        {
            var level = levels.ElementAtOrDefault(start + i);
            stations[i].Show(level, levelsWon);
        }
    }

    void OpenMap()
    {
        if (!IsScreenActive()) return;

        navigation.PushLobby(
            fade: false,
            LobbyScreen.ProgressionEvent,
            animated: true,
            source: "",
            skipPopups: false);
    }

    void PlayNextLevel()
    {
        if (!IsScreenActive()) return;

        Journey.OpenNextGame(
            ScreenNames.GetScreenNameByLobbyType(LobbyType),
            cancelIfBlockingOfflineMatch: false,
            ZorvaneAdPlacements.GameStartFromLobby);
    }

    bool IsScreenActive() => Object.GetInParents<UIScreenWithoutIntent>().IsActive();
}
