using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows in the lobby where the player is on the journey, and leads on from there.</summary>
public sealed partial class JourneyWidget : LobbyScreenWidget
{
    const float SecondsBetweenLooks = 1;

    /// <summary>What is seen while there is a level to play, and otherwise.</summary>
    public UIStateBool journeyRuns = [];
    /// <summary>How many levels are won, of how many.</summary>
    public TextParameters progress = null!;
    /// <summary>Small looks have none of the following.</summary>
    public Localized? title;
    public TimerView? timer;
    public UIStateBool hasTimer = [];
    /// <summary>The levels around the next one.</summary>
    public JourneyStation[] stations = [];
    public ProgressionEventsPlayButtonView? playButton;

    LazyInject<IJourneyManager> journeyManager = null!;
    LazyInject<IJourneySaveManager> saves = null!;
    IZorvaneNavigation navigation = null!;
    IAssetBundleProvider bundles = null!;
    Tween? nextLook;

    /// <summary>There is a level to play, and everything to show it with.</summary>
    public bool IsJourneyRunning { get; private set; }

    IJourneyManager Journey => journeyManager.Value!;

    [Inject]
    void Construct(
        LazyInject<IJourneyManager> journeyManager, LazyInject<IJourneySaveManager> saves, IZorvaneNavigation navigation,
        IAssetBundleProvider bundles) =>
        (this.journeyManager, this.saves, this.navigation, this.bundles) = (journeyManager, saves, navigation, bundles);

    public override void Refresh()
    {
        // Who has set out on a journey is still on it after a restart, and when a lost clock is right again.
        if ((!Journey.IsEventPlayableByConditions(out var isOver) || isOver) && saves.Value!.EventsSaves.Any(IsUnderWay))
            Journey.TrySetNewActiveEvent();
        // A journey can be active for a mission that needs it; here it waits until the player has been told of it.
        IsJourneyRunning = Journey.IsEventPlayableByConditions(out var isCompleted) && !isCompleted && Journey.IsEventActive()
            && IsUnderWay(Journey.GetActiveEventSaveData()!);
        journeyRuns.SetState(IsJourneyRunning);
        nextLook?.Kill();
        if (IsJourneyRunning) Show(Journey.GetActiveEventSaveData()!, Journey.ActiveProgressionEventData!.EventData);
        // The server may have new pictures for the journey, which are still on their way.
        else if (saves.Value!.EventsSaves.Any(save => IsUnderWay(save) && !save.AllAssetsCached(bundles)))
            nextLook = Tweens.After(this, SecondsBetweenLooks, LookAgain).Unscaled();
    }

    /// <summary>Nothing is looked for during a game: when the player comes back to the tab, it shows how things stand then.</summary>
    void LookAgain()
    {
        if (Object.Parent!.ActiveInHierarchy) Refresh();
    }

    static bool IsUnderWay(ProgressionEventSaveData save) =>
        save is { EventState.WasPopupShown: true } && save.GetRemainingTime() > TimeSpan.Zero && !save.IsCompleted();

    void Show(ProgressionEventSaveData save, ProgressionEvent running)
    {
        progress["WON"] = save.LevelCompleted.ToString(CultureInfo.InvariantCulture);
        progress["ALL"] = save.Levels.Length.ToString(CultureInfo.InvariantCulture);
        if (title.Alive()) title.Say(running.TitleTranslationKey, running.TitleTranslationText);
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
