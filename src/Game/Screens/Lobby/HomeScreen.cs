using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>The first tab of the lobby, from which everything is near.</summary>
public sealed partial class HomeScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>, IBoardScreen
{
    public ClassicWidget classic = null!, classicCard = null!;
    public JourneyWidget journey = null!;
    public DailyChallengeWidget daily = null!;
    /// <summary>Without one the player is invited to set it.</summary>
    public UIStateBool hasRecord = new();

    ClassicGameUtil classicGames = null!;
    DateChangeTracker dateChangeTracker = null!;
    LobbyPopups popups = null!;
    JobsSequenceOnScreen? popupSequenceJob;

    public override LobbyScreen LobbyType => LobbyScreen.Home;
    public Rectangle Board => (journey.IsJourneyRunning ? classicCard : classic).board.Rectangle;
    public override string ScreenName() => ScreenNames.LobbyScreen;
    protected override bool ShouldLogScreenShown() => true;

    [Inject]
    void Construct(ClassicGameUtil classicGames, DateChangeTracker dateChangeTracker, LobbyPopups popups)
    {
        (this.classicGames, this.dateChangeTracker, this.popups) = (classicGames, dateChangeTracker, popups);
        dateChangeTracker.OnDateChanged += Refresh;
    }

    protected override void OnDestroyed() => dateChangeTracker?.OnDateChanged -= Refresh;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        popupSequenceJob = new(this, popups.GetHomeJobs(this));
        Refresh();
    }

    public override void OnResume()
    {
        base.OnResume();
        Refresh();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Run(GetGameReady());
    }

    /// <summary>Once the lobby has come to rest: nothing moves then that a longer frame could hold up.</summary>
    IEnumerator GetGameReady()
    {
        yield return Wait.Seconds(1);
        yield return classicGames.GetReady();
    }

    void Refresh()
    {
        // Periods that have run out begin anew.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(0));
        daily.Refresh();
        hasRecord.SetState(SavesManager.StatsInfo.Value.BestScoreAllTime.Score > 0);
        if (popupSequenceJob is { } sequence) TaskExtensions.RunTask(sequence.Execute);
    }

    void OpenScores()
    {
        if (this.IsActive())
            NavigationZorvane.PushLobby(fade: false, LobbyScreen.Classic, animated: true, source: "", skipPopups: false);
    }

    void OpenSettings()
    {
        if (this.IsActive()) Navigation.Push<SettingsScreen>(animated: true);
    }
}
