using Newtonsoft.Json;

namespace Zorvane.Balance;

/// <summary>Prints how hard the levels of a set are, and which of them break a limit.</summary>
static class LevelTable
{
    /// <summary>The limits of a set, in percent: what two boards may share, and the first tries that a good player has to lose.</summary>
    const double MostAlike = 50, LeastLost = 12.5;

    public static void Print(LevelSet set, int games, int threads)
    {
        Console.WriteLine($"""
            {set.Name}, {set.Mode}
                 won at first try    tries           ends    most like
                 average    good   mean  most  figures  early   another     name and goals
            """);
        var boards = set.Levels.Select(level => Rules.Of(level, set.Mode, lost: 0).Garden.Filled).ToArray();
        var twins = boards
            .Select((board, i) => boards.Select((other, j) => (Share: i == j ? 0 : ShareOf(board, other), Number: j + 1)).Max()).ToArray();
        List<LevelReport> reports = [];
        foreach (var report in set.Levels.AsParallel().AsOrdered().WithDegreeOfParallelism(threads)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(level => LevelReport.Measure(level, set.Mode, games)))
        {
            var (level, twin) = (set.Levels[reports.Count], twins[reports.Count]);
            var goals = level["config"]!["win_conditions"]!.ToString(Formatting.None).Replace("\"", "");
            Console.WriteLine(
                $"{level["number"],3}  {report.Average,4:0} %{Mark(report.IsTooHard)} {report.Good,5:0} %"
                + $"  {report.Tries,5:0.0} {report.MostTries,5}  {report.Placed,7:0}  {report.Early,3:0} %{Mark(report.IsTooShort)}"
                + $"  {twin.Share,3:0} %{Mark(twin.Share > MostAlike)} of {twin.Number,-3}  {level["name"]}: {goals}");
            reports.Add(report);
        }
        var lost = 100 - reports.Average(static report => report.Good);
        var quarters = reports.Chunk((reports.Count + 3) / 4).Select(static quarter => quarter.Average(static report => report.Average));
        var (hard, early) = (reports.Count(static report => report.IsTooHard), reports.Count(static report => report.IsTooShort));
        Console.WriteLine($"""
            {hard} levels are won at first try by less than {LevelReport.LeastWon} %
            {early} levels end within {LevelReport.Opening} figures in more than {LevelReport.MostEarly} % of all tries
            {twins.Count(static twin => twin.Share > MostAlike)} boards share more than {MostAlike} % of their filled cells with another
            {lost:0.0} % of first tries are lost by the good player{(lost < LeastLost ? $", fewer than {LeastLost} %!" : "")}
            won at first try by quarters: {string.Join(", ", quarters.Select(static share => $"{share:0} %"))}

            """);
    }

    static char Mark(bool isBroken) => isBroken ? '!' : ' ';

    /// <summary>How many percent of their filled cells two boards have in common.</summary>
    static double ShareOf(UInt128 one, UInt128 other) =>
        200.0 * (int)UInt128.PopCount(one & other) / Math.Max(1, (int)(UInt128.PopCount(one) + UInt128.PopCount(other)));
}
