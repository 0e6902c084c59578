using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the player's progress on the journey in the lobby, and leads to the map and the next level.</summary>
public sealed partial class JourneyWidget : LobbyScreenWidget
{
    const float RefreshIntervalSeconds = 1;

    /// <summary>What is shown while there is a level to play, and while there is none.</summary>
    public UIStateBool journeyRunningState = [];
    /// <summary>The text with the number of levels won and the total.</summary>
    public TextParameters progress = null!;
    /// <summary>The small variant has neither this nor any of the following elements.</summary>
    public Localized? title;
    public TimerView? timer;
    public UIStateBool hasTimer = [];
    /// <summary>Show the levels around the next one.</summary>
    public JourneyStation[] stations = [];
    public ProgressionEventsPlayButtonView? playButton;

    LazyInject<IJourneyManager> journeyManager = null!;
    LazyInject<IJourneySaveManager> saves = null!;
    IZorvaneNavigation navigation = null!;
    IAssetBundleProvider bundles = null!;
    Tween? nextRefresh;

    /// <summary>Whether there is a level to play and its assets are available.</summary>
    public bool IsJourneyRunning { get; private set; }

    IJourneyManager Journey => journeyManager.Value!;

    [Inject]
    void Construct(
        LazyInject<IJourneyManager> journeyManager, LazyInject<IJourneySaveManager> saves, IZorvaneNavigation navigation,
        IAssetBundleProvider bundles) =>
        (this.journeyManager, this.saves, this.navigation, this.bundles) = (journeyManager, saves, navigation, bundles);

    public override void Refresh()
    {
        // Resumes a journey that the player has started, for example after a restart or once a lost clock has been corrected.
        if ((!Journey.IsEventPlayableByConditions(out var isOver) || isOver) && saves.Value!.EventsSaves.Any(IsUnderWay))
            Journey.TrySetNewActiveEvent();
        // A journey may already be active because a mission needs it. It is shown here only after it has been announced to the player.
        IsJourneyRunning = Journey.IsEventPlayableByConditions(out var isCompleted) && !isCompleted && Journey.IsEventActive()
            && IsUnderWay(Journey.GetActiveEventSaveData()!);
        journeyRunningState.SetState(IsJourneyRunning);
        nextRefresh?.Kill();
        if (IsJourneyRunning) Show(Journey.GetActiveEventSaveData()!, Journey.ActiveProgressionEventData!.EventData);
        // The journey's assets may still be downloading, because the server has newer ones.
        else if (saves.Value!.EventsSaves.Any(save => IsUnderWay(save) && !save.AllAssetsCached(bundles)))
            nextRefresh = Tweens.After(this, RefreshIntervalSeconds, RefreshIfVisible).Unscaled();
    }

    /// <summary>Refreshes if the tab is visible. A hidden tab, as during a game, refreshes when the player returns to it.</summary>
    void RefreshIfVisible()
    {
        if (Object.Parent!.ActiveInHierarchy) Refresh();
    }

    static bool IsUnderWay(ProgressionEventSaveData save) =>
        save is { EventState.WasPopupShown: true } && save.GetRemainingTime() > TimeSpan.Zero && !save.IsCompleted();

    void Show(ProgressionEventSaveData save, ProgressionEvent running)
    {
        progress["WON"] = save.LevelCompleted.ToString(CultureInfo.InvariantCulture);
        progress["ALL"] = save.Levels.Length.ToString(CultureInfo.InvariantCulture);
        if (title.Alive()) title.SetTermOrText(running.TitleTranslationKey, running.TitleTranslationText);
        hasTimer.SetState(running.Config.ShowTimer && running.IsEventEndTimeSet());
        if (timer.Alive()) timer.Init(running.EndTime, Refresh);
        var first = Math.Clamp(save.LevelCompleted - stations.Length / 2, 0, Math.Max(0, running.Levels.Count - stations.Length));
        for (var i = 0; i < stations.Length; i++) stations[i].Show(running.Levels.ElementAtOrDefault(first + i), save.LevelCompleted);
        if (playButton.Alive()) playButton.Refresh();
    }

    void OpenMap()
    {
        if (IsScreenActive())
            navigation.PushLobby(fade: false, LobbyScreen.ProgressionEvent, animated: true, source: "", skipPopups: false);
    }

    void PlayNextLevel()
    {
        if (IsScreenActive())
            Journey.OpenNextGame(
                ScreenNames.GetScreenNameByLobbyType(LobbyType), cancelIfBlockingOfflineMatch: false,
                ZorvaneAdPlacements.GameStartFromLobby);
    }

    bool IsScreenActive() => Object.GetInParents<UIScreenWithoutIntent>().IsActive();
}
