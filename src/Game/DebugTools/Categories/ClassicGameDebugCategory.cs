/*
 * Lists the best scores of the classic game as editable numbers. Records for a period are written
 * straight into their ScoreInfo, whereas a new all-time score is stored as the user's MaxScore.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Debug options for the high scores of the classic game.</summary>
public sealed class ClassicGameDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Classic Game";

    protected override IEnumerable<DebugItem> GetCategoryItems()
    {
        var stats = SavesManager.StatsInfo.Value;
        // Called before the scores are read, so the page shows them as this call leaves them.
        stats.ResetScoresForPeriods();
        return
        [
            Record("Best Score Today", stats.BestScoreToday),
            Record("Best Score This Week", stats.BestScoreThisWeek),
            Record("Best Score This Month", stats.BestScoreThisMonth),
            Record("Best Score This Year", stats.BestScoreThisYear),
            DebugItem.Integer("Best Score All Time", $"{stats.BestScoreAllTime.Score}", SetBestScoreOfAllTime),
        ];
    }

    static void SetBestScoreOfAllTime(int score)
    {
        SavesManager.UserInfo.ChangeValue(user => user.MaxScore = score);
        SavesManager.StatsInfo.ChangeValue(static stats => stats.ResetScoresForPeriods());
    }

    /// <summary>
    /// The lambda ignores the stats it is given and writes to the captured record. The write still
    /// runs inside ChangeValue, like the other changes to saved values here.
    /// </summary>
    static DebugItem Record(string title, ScoreInfo record) => DebugItem.Integer(
        title, $"{record.Score}", score => SavesManager.StatsInfo.ChangeValue(_ => record.Score = score));
}
