namespace Zorvane.Scripts.Screens;

/// <summary>The lobby tab of the classic game, which also shows the player's high scores.</summary>
public sealed partial class ClassicScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>, IBoardScreen
{
    public ClassicWidget classic = null!;
    /// <summary>Sorted from the shortest period to the longest.</summary>
    public StatsScoreView[] scoresSorted = [];
    /// <summary>Bars that compare the other high scores with the all-time one.</summary>
    public Slider[] shares = [];
    public StatPercentilesView percentiles = null!;

    LobbyPopups popups = null!;

    public override LobbyScreen LobbyType => LobbyScreen.Classic;
    public Rectangle Board => classic.board.Rectangle;
    public override string ScreenName() => ScreenNames.ClassicScreen;
    protected override bool ShouldLogScreenShown() => true;

    [Inject]
    void Construct(LobbyPopups popups) => this.popups = popups;

    protected override IEnumerable<IJob> GetPopups() => popups.GetClassicJobs(this);

    protected override void Refresh()
    {
        SetScores();
        base.Refresh();
    }

    void SetScores()
    {
        // Resets the high scores of periods that have ended.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(0));
        var records = SavesManager.StatsInfo.Value.GetScoresSorted();

        var shownCount = Math.Min(records.Count, scoresSorted.Length);
        for (var i = 0; i < shownCount; i++) scoresSorted[i].Init(records[i]);

        var best = Math.Max(1, records[^1].Score);
        // If all bars have the same length, they are hidden, because they would not show anything useful.
        var scoresDiffer = records.Take(shares.Length).Any(record => record.Score != records[0].Score);
        for (var i = 0; i < shares.Length; i++)
        {
            shares[i].Value = (float)records[i].Score / best;
            shares[i].Object.SetActive(scoresDiffer);
        }

        percentiles.Refresh();
    }
}
