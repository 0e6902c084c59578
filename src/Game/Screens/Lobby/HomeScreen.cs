namespace Zorvane.Scripts.Screens;

/// <summary>The first tab of the lobby, from which everything is near.</summary>
public sealed partial class HomeScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>, IBoardScreen
{
    public ClassicWidget classic = null!, classicCard = null!;
    public JourneyWidget journey = null!;
    public DailyChallengeWidget daily = null!;
    /// <summary>Without one the player is invited to set it.</summary>
    public UIStateBool hasRecord = new();

    LobbyPopups popups = null!;

    public override LobbyScreen LobbyType => LobbyScreen.Home;
    public Rectangle Board => (journey.IsJourneyRunning ? classicCard : classic).board.Rectangle;
    public override string ScreenName() => ScreenNames.LobbyScreen;
    protected override bool ShouldLogScreenShown() => true;

    [Inject]
    void Construct(LobbyPopups popups) => this.popups = popups;

    protected override IEnumerable<IJob> GetPopups() => popups.GetHomeJobs(this);

    protected override void Refresh()
    {
        // Periods that have run out begin anew.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(0));
        hasRecord.SetState(SavesManager.StatsInfo.Value.BestScoreAllTime.Score > 0);
        base.Refresh();
    }

    void OpenScores()
    {
        if (this.IsActive())
            NavigationZorvane.PushLobby(fade: false, LobbyScreen.Classic, animated: true, source: "", skipPopups: false);
    }
}
