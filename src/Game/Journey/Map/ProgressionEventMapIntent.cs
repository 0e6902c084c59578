namespace Zorvane.Scripts.Screens;

/// <summary>
/// The intent for the journey's pages. The caller sets what to show; the containing screen adds the services.
/// </summary>
public sealed class ProgressionEventMapIntent : LobbyScreenIntent<ProgressionEventMapIntent>
{
    public enum ScreenTabs { Map = 0, Awards = 1 }

    ProgressionEventManager.EventStates? debugState;
    ChallengesLeftView.UnlockData? debugUnlockData;

    public ScreenTabs ScreenTab { get; set; }
    /// <summary>
    /// Whether a journey has just been completed or has ended. If so, the awards page makes the newest journey's
    /// medallions shine.
    /// </summary>
    public bool IsEventFinished { get; set; }

    public IJourneyManager JourneyManager { get; set; } = null!;
    public IJourneySaveManager SaveManager { get; set; } = null!;
    public IJourneyConfigManager ConfigManager { get; set; } = null!;
    public IJourneyAnalytics JourneyAnalytics { get; set; } = null!;
    /// <summary>Lists what the map does when it is opened, such as showing popups.</summary>
    public IMapScreenJobSequenceProvider JobSequenceProvider { get; set; } = null!;

    /// <summary>The screen that contains the map page.</summary>
    public ProgressionEventNavigationScreen ProgressionEventNavigationScreen { get; set; } = null!;
    /// <summary>The screen on which the awards page shows its popups, if the awards have their own screen.</summary>
    public IScreenData? JobSequenceSourceScreenOverride { get; set; }
    /// <summary>
    /// Switches to the page on the given side, if there is one. The map is to the left of the awards.
    /// </summary>
    public Action<SwipeComponent.SwipeType>? SwitchTabAction { get; set; }

    public ProgressionEventManager.EventStates GetEventState() => debugState ?? JourneyManager.GetEventState();

    /// <summary>
    /// Returns how many more daily challenges must be won to unlock the journey. If only one is left, also returns
    /// whether it can be won today.
    /// </summary>
    public ChallengesLeftView.UnlockData GetUnlockMapData()
    {
        if (debugUnlockData is { } debugData) return debugData;

        var challengesLeft = JourneyManager.GetChallengesLeftForJourneyUnlock();
        var type = challengesLeft switch
        {
            <= 0 => ChallengesLeftView.ChallengesLeftType.No,
            1 when Scene.Container.Resolve<IDailyChallengeManager>().DailyChallangeAvailableToday() =>
                ChallengesLeftView.ChallengesLeftType.Today,
            1 => ChallengesLeftView.ChallengesLeftType.Tomorrow,
            _ => ChallengesLeftView.ChallengesLeftType.Number,
        };
        return new(challengesLeft, type);
    }

    /// <summary>Makes the pages show the given state instead of the real one, for testing.</summary>
    public ProgressionEventMapIntent BindDebugState(
        ProgressionEventManager.EventStates? state, ChallengesLeftView.UnlockData? unlockData = null)
    {
        debugState = state;
        debugUnlockData = unlockData;
        JobSequenceProvider = new DummyPopupSequence();
        return this;
    }

    /// <summary>Only plays the map's animation, for testing.</summary>
    sealed class DummyPopupSequence : IMapScreenJobSequenceProvider
    {
        public IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob) => [playMapAnimationJob];
    }
}
