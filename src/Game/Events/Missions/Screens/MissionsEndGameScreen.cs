using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows mission progress after a game. Closes automatically or when tapped.</summary>
public sealed partial class MissionsEndGameScreen : UIScreen<MissionsEndGameScreenIntent>
{
    public enum State { Progress = 0, Completion = 1, DailyGoalReached = 2 }

    public MissionsListView listView = null!;
    /// <summary>The heading for each state.</summary>
    public UIState<State> endGameStates = [];
    /// <summary>The very first heading that the player sees here, regardless of the state.</summary>
    public SceneObject firstTaskProgressed = null!;
    /// <summary>
    /// Shown if the missions do not include the daily goal, as is the case once its reward has been collected.
    /// </summary>
    public SceneObject extraLabel = null!;
    /// <summary>The parent of the cards and their background.</summary>
    public Rectangle cardsPanel = null!;
    /// <summary>The background of the cards.</summary>
    public Image ground = null!;
    /// <summary>The mist that fades out the background over the board.</summary>
    public Image mist = null!;
    /// <summary>How long to wait after the heading appears, in seconds.</summary>
    public float closeTimeout = 0.8f;
    /// <summary>How long to wait after the last animation, in seconds.</summary>
    public float popupCloseDelayAfterAnimation = 0.5f;

    MissionsAnalytics analytics = null!;
    IMissionsManager missionsManager = null!;
    Task opening = Task.CompletedTask;
    Routine? screenAnimation;

    [Inject]
    void Construct(MissionsAnalytics analytics, IMissionsManager missionsManager)
    {
        this.analytics = analytics;
        this.missionsManager = missionsManager;
    }

    /// <summary>Whether the player has not seen a heading on this screen yet.</summary>
    bool IsFirstTime => !missionsManager.UserData.Value!.EndGameScreenFirstProgressShowed;

    public override Task StartOpenAnimation() => opening = base.StartOpenAnimation();

    public override void OnScreenLoaded() => screenAnimation = Run(ShowScreenAnimationSequence());

    public override void OnClose()
    {
        Stop(screenAnimation);
        analytics.LogEndGamePopupAnimationSkip(Intent.GameMode);
    }

    IEnumerator ShowScreenAnimationSequence()
    {
        try
        {
            var missions = GetMissionsData();
            var state = GetScreenState(missions);
            listView.SetItems(missions);
            extraLabel.SetActive(!missions.Any(static mission => mission.IsDailyGoal));
            MatchPageBackground();
            analytics.LogEndGamePopupScreenShown(GetProgressType(state));
            yield return Wait.Until(() => opening.IsCompleted);

            listView.RefreshItems(GetMissionsData());
            foreach (var mission in Intent.Missions) mission.OnMissionShowed();
            yield return Wait.Until(() => listView.ProgressAnimation.IsCompleted);

            ShowHeading(state);
            yield return Wait.Seconds(closeTimeout);
            yield return Wait.Until(() => listView.DailyGoalAnimation.IsCompleted);
            yield return Wait.Seconds(popupCloseDelayAfterAnimation);
        }
        finally
        {
            // Close even after an error, so that the player can continue.
            if (this.Alive()) Close();
        }
    }

    void ShowHeading(State state)
    {
        if (state == State.Completion) Sounds.Bloom.Play();
        else if (state == State.DailyGoalReached) Sounds.Win.Play();

        if (!IsFirstTime)
        {
            endGameStates.SetState(state);
            return;
        }

        missionsManager.UserData.ChangeValue(static user => user.EndGameScreenFirstProgressShowed = true);
        firstTaskProgressed.SetActive(true);
    }

    MissionData[] GetMissionsData() => [.. Intent.Missions.Select(static mission => mission.GetMissionData())];

    static State GetScreenState(MissionData[] missions)
    {
        var completed = Array.FindAll(missions, static mission => mission.State == MissionProgressState.Completed);
        if (completed.Length == 0) return State.Progress;
        return completed.Any(static mission => mission.IsDailyGoal) ? State.DailyGoalReached : State.Completion;
    }

    /// <summary>Returns the name of a state in analytics.</summary>
    static string GetProgressType(State state) => state switch
    {
        State.DailyGoalReached => "dailygoal",
        State.Completion => "completion",
        _ => "progress",
    };
}
