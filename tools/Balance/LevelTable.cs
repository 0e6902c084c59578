using Newtonsoft.Json;

namespace Zorvane.Balance;

/// <summary>Prints the difficulty of each level in a set, marking values outside the limits.</summary>
static class LevelTable
{
    /// <summary>
    /// The limits for a set, in percent: how similar two boards may be, and how many levels may be short. Daily
    /// challenges may be more similar, because players see only one board a day.
    /// </summary>
    const double MaxSimilarity = 50;
    const double MaxShortLevels = 20;

    public static void Print(LevelSet set, Shapes shapes, int games, int threads)
    {
        Console.WriteLine($"""
            {set.Name}, {set.Mode}
                    won on first try       tries            lost   most similar
                 casual average   good   mean   max  figures  early   board       name and goals
            """);
        var similarityLimit = set.Mode == GameLogic.GameMode.DailyChallenge ? 100 : MaxSimilarity;
        var mostSimilar = set.Boards.Select((board, i) =>
            set.Boards.Select((other, j) => (Share: i == j ? 0 : GetSimilarity(board, other), Number: j + 1)).Max()).ToArray();
        List<LevelReport> reports = [];
        List<string> twins = [];
        foreach (var report in set.Levels.AsParallel().AsOrdered().WithDegreeOfParallelism(threads)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(level => LevelReport.Measure(level, set.Mode, games)))
        {
            var level = set.Levels[reports.Count];
            var like = mostSimilar[reports.Count];
            var goals = level["config"]!["win_conditions"]!.ToString(Formatting.None).Replace("\"", "");
            Console.WriteLine(
                $"{level["number"],3}  {report.WonByCasual,4:0} %"
                + $"  {report.WonByAverage,4:0} %{Mark(report.IsTooHard)} {report.WonByGood,4:0} %"
                + $"  {report.Tries,5:0.0} {report.MostTries,5}  {report.FiguresPlaced,7}"
                + $"  {report.LostEarly,3:0} %{Mark(report.IsLostTooEarly)}"
                + $"  {like.Share,3:0} %{Mark(like.Share > similarityLimit)} of {like.Number,-3}  {level["name"]}: {goals}");
            reports.Add(report);
            if (string.Join(", ", shapes.FindSameShapes(set, reports.Count)) is { Length: > 0 } same)
            {
                twins.Add($"{reports.Count} has the same shape as {same}");
            }
        }
        var quarters = reports.Chunk((reports.Count + 3) / 4)
            .Select(static quarter => quarter.Average(static report => report.WonByAverage));
        var hard = reports.Count(static report => report.IsTooHard);
        var early = reports.Count(static report => report.IsLostTooEarly);
        var shorts = 100.0 * reports.Count(static report => report.IsShort) / reports.Count;
        var warning = shorts > MaxShortLevels ? $", more than {MaxShortLevels} %!" : "";
        var similar = mostSimilar.Count(static like => like.Share > MaxSimilarity);
        var lost = 100 - reports.Skip(reports.Count / 2).Average(static report => report.WonByGood);
        Console.WriteLine($"""
            {hard} levels are won on the first try in less than {LevelReport.MinWon} % of the average player's games
            {early} levels are lost within {LevelReport.Opening} figures in more than {LevelReport.MaxEarly} % of the average player's tries
            {shorts:0} % of levels take fewer than {LevelReport.MinFigures} figures{warning}
            {similar} boards share more than {MaxSimilarity} % of their filled cells with another
            {lost:0.0} % of first tries in the second half are lost by the good player
            the average player's wins on the first try, by quarter: {string.Join(", ", quarters.Select(static share => $"{share:0} %"))}
            {string.Join('\n', twins)}
            """);
    }

    static char Mark(bool isBroken) => isBroken ? '!' : ' ';

    /// <summary>Returns the percentage of filled cells that two boards have in common.</summary>
    static double GetSimilarity(UInt128 one, UInt128 other) =>
        200.0 * (int)UInt128.PopCount(one & other) / Math.Max(1, (int)(UInt128.PopCount(one) + UInt128.PopCount(other)));
}
