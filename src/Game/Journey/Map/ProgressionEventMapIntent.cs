namespace Zorvane.Scripts.Screens;

/// <summary>What the journey is opened with. Whoever opens it says what to show; the way there adds the services.</summary>
public sealed class ProgressionEventMapIntent : LobbyScreenIntent<ProgressionEventMapIntent>
{
    public enum ScreenTabs { Map = 0, Awards = 1 }

    ProgressionEventManager.EventStates? debugState;
    ChallengesLeftView.UnlockData? unlockStateData;

    public ScreenTabs ScreenTab { get; set; }
    /// <summary>The end of the journey was celebrated just now.</summary>
    public bool IsEventFinished { get; set; }

    public IJourneyManager JourneyManager { get; set; } = null!;
    public IJourneySaveManager SaveManager { get; set; } = null!;
    public IJourneyConfigManager ConfigManager { get; set; } = null!;
    public IJourneyAnalytics JourneyAnalytics { get; set; } = null!;
    public IMapScreenJobSequenceProvider JobSequenceProvider { get; set; } = null!;

    /// <summary>Holds the page, and stands for it in its popup queue.</summary>
    public ProgressionEventNavigationScreen ProgressionEventNavigationScreen { get; set; } = null!;
    /// <summary>Stands for the awards in their popup queue, where they are a screen of their own.</summary>
    public IScreenData? JobSequenceSourceScreenOverride { get; set; }
    /// <summary>Asks for the page that lies on this side.</summary>
    public Action<SwipeComponent.SwipeType>? SwitchTabAction { get; set; }

    public ProgressionEventManager.EventStates GetEventState() => debugState ?? JourneyManager.GetEventState();

    /// <summary>How many daily challenges still stand before the journey, and when the next one can be won.</summary>
    public ChallengesLeftView.UnlockData GetUnlockMapData()
    {
        if (unlockStateData is { } forced) return forced;
        var left = JourneyManager.GetChallengesLeftForJourneyUnlock();
        return new(left, left switch
        {
            <= 0 => ChallengesLeftView.ChallengesLeftType.No,
            1 when Scene.Container.Resolve<IDailyChallengeManager>().DailyChallangeAvailableToday() =>
                ChallengesLeftView.ChallengesLeftType.Today,
            1 => ChallengesLeftView.ChallengesLeftType.Tomorrow,
            _ => ChallengesLeftView.ChallengesLeftType.Number,
        });
    }

    /// <summary>For testers: the journey shows a state that it is not in.</summary>
    public ProgressionEventMapIntent BindDebugState(
        ProgressionEventManager.EventStates? state, ChallengesLeftView.UnlockData? unlockData = null)
    {
        (debugState, unlockStateData) = (state, unlockData);
        JobSequenceProvider = new DummyPopupSequence();
        return this;
    }

    /// <summary>Plays the animation of the map without any of its popups, for testers who want to look at it.</summary>
    sealed class DummyPopupSequence : IMapScreenJobSequenceProvider
    {
        public IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob) => [playMapAnimationJob];
    }
}
