using Newtonsoft.Json.Linq;

namespace Zorvane.Balance;

/// <summary>How hard a level is. Shares are in percent.</summary>
/// <param name="Average">The average player's first tries that were won.</param>
/// <param name="Good">Those of the good player.</param>
/// <param name="Tries">How many the average player needs in the mean until he wins.</param>
/// <param name="Placed">The figures of an average game.</param>
/// <param name="Early">Lost games that were hardly begun.</param>
sealed record LevelReport(double Average, double Good, double Tries, int MostTries, double Placed, double Early)
{
    /// <summary>What is asked of every level.</summary>
    public const int LeastWon = 35, MostEarly = 10;

    /// <summary>A game that ends within so many figures is no game.</summary>
    public const int Opening = 6;

    /// <summary>A level close to a limit is played up to so many times as often.</summary>
    const int MostRepeats = 8;

    public bool IsTooHard => Average < LeastWon;
    public bool IsTooShort => Early > MostEarly;

    /// <param name="games">The games of the average player. The good one plays a fifth of them.</param>
    public static LevelReport Measure(JToken level, GameLogic.GameMode mode, int games)
    {
        const int goodPart = 5;
        Rules[] rules = [.. Enumerable.Range(0, LostLevels.Patience).Select(lost => Rules.Of(level, mode, lost))];
        List<Round[]> average = [];
        List<Round> good = [];
        LevelReport report;
        do
        {
            average.AddRange(from seed in Enumerable.Range(average.Count, games) select TryUntilWon(rules, seed));
            good.AddRange(from seed in Enumerable.Range(good.Count, Math.Max(1, games / goodPart))
                          select new Round(rules[0], seed).Play(new GoodPlayer(new(seed))));
            Round[] all = [.. average.SelectMany(static tries => tries)];
            report = new(
                Share(average, static tries => tries[0].IsWon), Share(good, static round => round.IsWon),
                average.Average(static tries => tries.Length), average.Max(static tries => tries.Length),
                all.Average(static round => round.Placed), Share(all, static round => !round.IsWon && round.Placed <= Opening));
        }
        while (average.Count < MostRepeats * games
            && (IsClose(report.Average, LeastWon, average.Count) || IsClose(report.Early, MostEarly, average.Count)));
        return report;
    }

    /// <summary>All games of somebody who does not give up.</summary>
    static Round[] TryUntilWon(Rules[] rules, int seed)
    {
        var player = new AveragePlayer(new(seed));
        List<Round> tries = [];
        do tries.Add(new Round(rules[tries.Count], seed * rules.Length + tries.Count).Play(player));
        while (!tries[^1].IsWon && tries.Count < rules.Length);
        return [.. tries];
    }

    /// <summary>Whether a share of so many games could as well lie on the other side of a limit.</summary>
    static bool IsClose(double share, double limit, int games) => Math.Abs(share - limit) < 2 * Math.Sqrt(limit * (100 - limit) / games);

    static double Share<T>(IReadOnlyCollection<T> all, Func<T, bool> isIn) => 100.0 * all.Count(isIn) / all.Count;
}
