namespace Zorvane.Scripts.Screens;

/// <summary>The intent of the journey's pages. The caller sets what to show; the screen around the pages adds the services.</summary>
public sealed class ProgressionEventMapIntent : LobbyScreenIntent<ProgressionEventMapIntent>
{
    public enum ScreenTabs { Map = 0, Awards = 1 }

    ProgressionEventManager.EventStates? debugState;
    ChallengesLeftView.UnlockData? unlockStateData;

    public ScreenTabs ScreenTab { get; set; }
    /// <summary>Whether the end of the journey has just been celebrated.</summary>
    public bool IsEventFinished { get; set; }

    public IJourneyManager JourneyManager { get; set; } = null!;
    public IJourneySaveManager SaveManager { get; set; } = null!;
    public IJourneyConfigManager ConfigManager { get; set; } = null!;
    public IJourneyAnalytics JourneyAnalytics { get; set; } = null!;
    public IMapScreenJobSequenceProvider JobSequenceProvider { get; set; } = null!;

    /// <summary>The screen that contains the page, and on which the page's popup queue runs.</summary>
    public ProgressionEventNavigationScreen ProgressionEventNavigationScreen { get; set; } = null!;
    /// <summary>The screen on which the popup queue of the awards runs, if they have a screen of their own.</summary>
    public IScreenData? JobSequenceSourceScreenOverride { get; set; }
    /// <summary>Switches to the page on the given side.</summary>
    public Action<SwipeComponent.SwipeType>? SwitchTabAction { get; set; }

    public ProgressionEventManager.EventStates GetEventState() => debugState ?? JourneyManager.GetEventState();

    /// <summary>Returns how many daily challenges must still be won to unlock the journey, and when the next one can be won.</summary>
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

    /// <summary>Makes the pages show a given state instead of the real one, for testers.</summary>
    public ProgressionEventMapIntent BindDebugState(
        ProgressionEventManager.EventStates? state, ChallengesLeftView.UnlockData? unlockData = null)
    {
        (debugState, unlockStateData) = (state, unlockData);
        JobSequenceProvider = new DummyPopupSequence();
        return this;
    }

    /// <summary>Plays the map's animation without any popups, for testers.</summary>
    sealed class DummyPopupSequence : IMapScreenJobSequenceProvider
    {
        public IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob) => [playMapAnimationJob];
    }
}
