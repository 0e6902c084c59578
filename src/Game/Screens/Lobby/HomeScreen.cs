namespace Zorvane.Scripts.Screens;

/// <summary>The first tab of the lobby, with access to the main game modes.</summary>
public sealed partial class HomeScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>, IBoardScreen
{
    public ClassicWidget classic = null!;
    public ClassicWidget classicCard = null!;
    public JourneyWidget journey = null!;
    public DailyChallengeWidget daily = null!;
    /// <summary>Whether the player has a high score.</summary>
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
        // Resets the high scores of periods that have ended.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(0));
        hasRecord.SetState(SavesManager.StatsInfo.Value.BestScoreAllTime.Score > 0);
        base.Refresh();
    }

    void OpenScores()
    {
        if (!this.IsActive()) return;
        NavigationZorvane.PushLobby(fade: false, LobbyScreen.Classic, animated: true, source: "", skipPopups: false);
    }
}
