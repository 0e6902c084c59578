/*
 * Checks the best scores kept for the day, week, month, year and all time: when they expire, which
 * of them a score beats and which one it aims at next. Tests either set the records directly or
 * save a score, restart at another time and read the records back. The all-time best is also
 * compared with the copy in the player data.
 */
using static Zorvane.Scripts.Game.ScoreInfo.ScoreType;

namespace Zorvane.Game.Tests;

public sealed class UserStatsTests : GameTest
{
    static UserStats Stats => SavesManager.StatsInfo.Value;
    static IEnumerable<long> Scores => Stats.GetScoresSorted().Select(static record => record.Score);

    static void SetRecords() =>
        PreparedGame.SetBestScores(allTime: 300, today: 50, week: 80, month: 80, year: 120);

    [Theory]
    [InlineData("2026-05-13T23:59", "2026-05-14T00:01", 0, 90, 90, 90)]
    [InlineData("2026-05-17T12:00", "2026-05-18T12:00", 0, 0, 90, 90)]   // Sunday and Monday
    [InlineData("2026-05-31T12:00", "2026-06-01T12:00", 0, 0, 0, 90)]
    [InlineData("2026-12-31T12:00", "2027-01-01T12:00", 0, 0, 0, 0)]     // a new year begins in the middle of the week
    [InlineData("2026-03-11T12:00", "2027-03-10T12:00", 0, 0, 0, 0)]     // the same week number and month a year later
    [InlineData("2027-05-13T12:00", "2026-05-13T12:00", 0, 0, 0, 0)]     // scored while the clock was ahead
    [InlineData("2026-05-13T12:00", "2000-01-01T00:00", 90, 90, 90, 90)] // an empty battery has reset the clock
    public void A_record_expires_with_its_period(string scored, string now, int today, int week, int month, int year)
    {
        Restart(DateTimeOffset.Parse(scored + "Z"));
        // Saved through the container rather than on the value alone, because the record has to
        // outlast the restart.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(90));

        Restart(DateTimeOffset.Parse(now + "Z"));

        // Scoring 0 brings the records up to date without beating any: even an expired record of 0
        // is only equalled.
        Assert.Equal(None, Stats.CheckScoreAndSave(0));
        Assert.Equal([today, week, month, year, 90], Scores.Select(static score => (int)score));
    }

    [Fact]
    public void A_score_raises_all_lower_records_and_returns_the_longest_period_beaten()
    {
        SetRecords();
        // 100 exceeds 50, 80 and 80 but not 120, so the month is the longest period beaten.
        Assert.Equal(ThisMonth, Stats.CheckScoreAndSave(100));
        Assert.Equal([100, 100, 100, 120, 300], Scores);

        Assert.Equal(AllTime, Stats.CheckScoreAndSave(301));
        Assert.Equal(301, SavesManager.UserInfo.Value.MaxScore);
    }

    [Fact]
    public void The_best_score_survives_the_loss_of_the_player_data()
    {
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(90));
        // Pending writes have to finish first, or one of them could bring the deleted entry back.
        DiskQueue.Finish();
        SimpleStorage.Instance.Delete(SavesManager.UserInfo.Key);

        Restart();
        Assert.Equal(90, SavesManager.UserInfo.Value.MaxScore);
    }

    /// <summary>
    /// Beating needs a higher score, while the second result also accepts an equal one. Where two
    /// records tie, the longer period is named: from 60, the next target is 80, reported as the
    /// month's. Above all records, the target stays the all-time one.
    /// </summary>
    [Theory]
    [InlineData(49, None, None, Today)]
    [InlineData(50, None, Today, ThisMonth)]
    [InlineData(60, Today, Today, ThisMonth)]   // the week's and the month's record are equal
    [InlineData(80, Today, ThisMonth, ThisYear)]
    [InlineData(301, AllTime, AllTime, AllTime)]
    public void A_score_beats_lower_records_and_targets_the_next_higher_one(
        int score, ScoreInfo.ScoreType beaten, ScoreInfo.ScoreType beatenOrEqualled, ScoreInfo.ScoreType next)
    {
        SetRecords();
        Assert.Equal(beaten, Stats.GetBeatenHighScoreType(score));
        Assert.Equal(beatenOrEqualled, Stats.GetRecordedHighScoreType(score));
        Assert.Equal(next, Stats.GetNextTargetScoreInfo(score).Type);
    }
}
