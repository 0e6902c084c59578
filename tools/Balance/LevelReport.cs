using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Balance;

/// <summary>How hard one level is, and which other board of its set is most like its own.</summary>
sealed record LevelReport(JToken Level, int Average, int Good, double Tries, int MostTries, int Placed, int Early, int Alike, int Twin)
{
    /// <summary>A game that ends within so many figures is no game.</summary>
    const int Opening = 6;

    /// <summary>The limits, in percent: of first tries won and of tries that end early, of shared cells, and of first tries that a good player loses.</summary>
    const int LeastWon = 35, MostEarly = 10, MostAlike = 50, LeastLost = 12;

    bool IsTooHard => Average < LeastWon;
    bool IsTooShort => Early > MostEarly;
    bool IsTwin => Alike > MostAlike;

    public static void Print(IEnumerable<LevelSet> sets, int games, int threads)
    {
        foreach (var set in sets)
        {
            Console.WriteLine($"{set.Name}, {set.Mode}");
            Console.WriteLine("     won at first try    tries           ends    most like");
            Console.WriteLine("     average    good   mean  most  figures  early   another     name and goals");
            List<LevelReport> reports = [];
            foreach (var report in Measure(set, games, threads))
            {
                reports.Add(report);
                Console.WriteLine(report);
            }
            Summarise(reports);
        }
    }

    public override string ToString()
    {
        var goals = Level["config"]!["win_conditions"]!.ToString(Formatting.None).Replace("\"", "");
        return $"{Level["number"],3}  {Average,4} %{Mark(IsTooHard)} {Good,5} %  {Tries,5:0.0} {MostTries,5}  {Placed,7}  {Early,3} %{Mark(IsTooShort)}"
            + $"  {Alike,3} %{Mark(IsTwin)} of {Twin,-3}  {Level["name"]}: {goals}";

        static char Mark(bool isBroken) => isBroken ? '!' : ' ';
    }

    static IEnumerable<LevelReport> Measure(LevelSet set, int games, int threads)
    {
        var goodGames = Math.Max(1, games / 5);
        var boards = set.Levels.Select(level => Rules.Of(level, set.Mode, lost: 0).Garden.Shown).ToArray();
        return set.Levels.Index().AsParallel().AsOrdered().WithDegreeOfParallelism(threads).WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(entry =>
            {
                var (index, level) = entry;
                var tries = Enumerable.Range(0, LostLevels.Patience).Select(lost => new Lazy<Rules>(() => Rules.Of(level, set.Mode, lost))).ToArray();
                var average = Enumerable.Range(1, games).Select(seed => TryUntilWon(tries, seed, new AveragePlayer(new(seed))).ToArray()).ToArray();
                var good = Enumerable.Range(1, goodGames).Count(seed => new Round(tries[0].Value, seed).Play(new GoodPlayer(new(seed))).IsWon);
                var all = average.SelectMany(static rounds => rounds).ToArray();
                var (alike, twin) = boards.Index().Where(other => other.Index != index)
                    .Select(other => (Share: ShareOf(boards[index], other.Item), other.Index)).DefaultIfEmpty().MaxBy(static other => other.Share);
                return new LevelReport(
                    level, Percent(average.Count(static rounds => rounds[0].IsWon), games), Percent(good, goodGames),
                    average.Average(static rounds => rounds.Length), average.Max(static rounds => rounds.Length),
                    (int)all.Average(static round => round.Placed),
                    Percent(all.Count(static round => !round.IsWon && round.Placed <= Opening), all.Length), (int)Math.Round(100 * alike), twin + 1);
            });
    }

    static IEnumerable<Round> TryUntilWon(Lazy<Rules>[] tries, int seed, Player player)
    {
        for (var lost = 0; lost < tries.Length; lost++)
        {
            var round = new Round(tries[lost].Value, seed + 1000 * lost).Play(player);
            yield return round;
            if (round.IsWon) yield break;
        }
    }

    static void Summarise(List<LevelReport> reports)
    {
        var lost = reports.Average(static report => 100 - report.Good);
        Console.WriteLine($"""
            {reports.Count(static report => report.IsTooHard)} levels are won at first try by less than {LeastWon} %
            {reports.Count(static report => report.IsTooShort)} levels end within {Opening} figures in more than {MostEarly} % of all tries
            {reports.Count(static report => report.IsTwin)} boards share more than {MostAlike} % of their cells with another
            {lost:0} % of first tries are lost by the good player{(lost < LeastLost ? $": fewer than {LeastLost} %" : "")}
            won at first try by quarters: {string.Join(", ", reports.Chunk((reports.Count + 3) / 4).Select(static quarter => $"{quarter.Average(static report => report.Average):0} %"))}

            """);
    }

    /// <summary>The share of filled cells that two boards have in common.</summary>
    static double ShareOf(UInt128 one, UInt128 other) =>
        2.0 * (int)UInt128.PopCount(one & other) / Math.Max(1, (int)(UInt128.PopCount(one) + UInt128.PopCount(other)));

    static int Percent(int part, int whole) => (int)Math.Round(100.0 * part / whole);
}
