using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Zorvane.Balance.LevelReport;

namespace Zorvane.Balance;

/// <summary>Prints the difficulty of each level in a set, marking values outside the limits.</summary>
static class LevelTable
{
    /// <summary>
    /// How similar two boards of a set may be, in percent. Daily challenges may be more similar, because players see
    /// only one board a day.
    /// </summary>
    const double MaxSimilarity = 50;

    /// <summary>How many levels of a set may be short, in percent.</summary>
    const double MaxShortLevels = 20;

    /// <summary>The board that has the most in common with another one.</summary>
    /// <param name="Share">The percentage of filled cells that both have in common.</param>
    /// <param name="Number">The number of the level, starting from 1.</param>
    readonly record struct SimilarBoard(double Share, int Number);

    public static void Print(LevelSet set, Shapes shapes, int games, int threads)
    {
        Console.WriteLine($"""
            {set.Name}, {set.Mode}
                    won on first try       tries            lost   most similar
                 casual average   good   mean   max  figures  early   board       name and goals
            """);

        var similarityLimit = set.Mode == GameLogic.GameMode.DailyChallenge ? 100 : MaxSimilarity;
        SimilarBoard[] mostSimilar = [.. set.Boards.Select((_, i) => FindMostSimilar(set.Boards, i))];
        List<LevelReport> reports = [];
        List<string> twins = [];

        var measured = set.Levels.AsParallel().AsOrdered()
            .WithDegreeOfParallelism(threads)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(level => Measure(level, set.Mode, games));
        foreach (var report in measured)
        {
            var index = reports.Count;
            PrintLevel(set.Levels[index], report, mostSimilar[index], similarityLimit);
            reports.Add(report);

            var number = index + 1;
            var same = string.Join(", ", shapes.FindSameShapes(set, number));
            if (same.Length > 0) twins.Add($"{number} has the same shape as {same}");
        }

        PrintSummary(reports, mostSimilar, twins);
    }

    static void PrintLevel(JToken level, LevelReport report, SimilarBoard similar, double similarityLimit)
    {
        var goals = level["config"]!["win_conditions"]!.ToString(Formatting.None).Replace("\"", "");
        Console.WriteLine(
            $"{level["number"],3}  {report.WonByCasual,4:0} %"
            + $"  {report.WonByAverage,4:0} %{Mark(report.IsTooHard)} {report.WonByGood,4:0} %"
            + $"  {report.Tries,5:0.0} {report.MostTries,5}  {report.FiguresPlaced,7}"
            + $"  {report.LostEarly,3:0} %{Mark(report.IsLostTooEarly)}"
            + $"  {similar.Share,3:0} %{Mark(similar.Share > similarityLimit)} of {similar.Number,-3}"
            + $"  {level["name"]}: {goals}");
    }

    static char Mark(bool isBroken) => isBroken ? '!' : ' ';

    static void PrintSummary(List<LevelReport> reports, SimilarBoard[] mostSimilar, List<string> twins)
    {
        var hard = reports.Count(static report => report.IsTooHard);
        var early = reports.Count(static report => report.IsLostTooEarly);
        var shorts = 100.0 * reports.Count(static report => report.IsShort) / reports.Count;
        var warning = shorts > MaxShortLevels ? $", more than {MaxShortLevels} %!" : "";
        var similar = mostSimilar.Count(static board => board.Share > MaxSimilarity);

        var secondHalf = reports.Skip(reports.Count / 2);
        var lost = 100 - secondHalf.Average(static report => report.WonByGood);
        var quarters = reports.Chunk((reports.Count + 3) / 4)
            .Select(static quarter => quarter.Average(static report => report.WonByAverage))
            .Select(static share => $"{share:0} %");

        Console.WriteLine($"""
            {hard} levels are won on the first try in less than {MinWon} % of the average player's games
            {early} levels are lost within {Opening} figures in more than {MaxEarly} % of the average player's tries
            {shorts:0} % of levels take fewer than {MinFigures} figures{warning}
            {similar} boards share more than {MaxSimilarity} % of their filled cells with another
            {lost:0.0} % of first tries in the second half are lost by the good player
            the average player's wins on the first try, by quarter: {string.Join(", ", quarters)}
            {string.Join('\n', twins)}
            """);
    }

    /// <summary>Finds the board that is most similar to the one with this index; the last of several.</summary>
    static SimilarBoard FindMostSimilar(IReadOnlyList<UInt128> boards, int index)
    {
        var mostSimilar = default(SimilarBoard);
        for (var i = 0; i < boards.Count; i++)
        {
            var share = i == index ? 0 : GetSimilarity(boards[i], boards[index]);
            if (share >= mostSimilar.Share) mostSimilar = new(share, Number: i + 1);
        }
        return mostSimilar;
    }

    /// <summary>Returns the percentage of filled cells that two boards have in common.</summary>
    static double GetSimilarity(UInt128 one, UInt128 other)
    {
        var common = (int)UInt128.PopCount(one & other);
        var total = (int)(UInt128.PopCount(one) + UInt128.PopCount(other));
        return 200.0 * common / Math.Max(1, total);
    }
}
