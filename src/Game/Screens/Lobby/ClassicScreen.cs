namespace Zorvane.Scripts.Screens;

/// <summary>The tab of the classic game: the player's best scores, and the way into the next attempt.</summary>
public sealed partial class ClassicScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>, IBoardScreen
{
    public ClassicWidget classic = null!;
    /// <summary>From the shortest period to the longest.</summary>
    public StatsScoreView[] scoresSorted = [];
    /// <summary>How near each score comes to the best of all.</summary>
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
        // Periods that have run out begin anew.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(0));
        var records = SavesManager.StatsInfo.Value.GetScoresSorted();
        for (var i = 0; i < Math.Min(records.Count, scoresSorted.Length); i++) scoresSorted[i].Init(records[i]);
        var best = Math.Max(1, records[^1].Score);
        // Bars that are all as long as each other tell nothing.
        var differ = records.Take(shares.Length).Any(record => record.Score != records[0].Score);
        for (var i = 0; i < shares.Length; i++)
        {
            shares[i].Value = (float)records[i].Score / best;
            shares[i].Object.SetActive(differ);
        }
        percentiles.Refresh();
    }
}
