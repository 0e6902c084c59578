using Newtonsoft.Json.Linq;

namespace Zorvane.Balance;

/// <summary>How hard a level is, and how long. Shares are in percent.</summary>
/// <param name="Casual">The casual player's first tries that were won.</param>
/// <param name="Average">Those of the average player.</param>
/// <param name="Good">Those of the good player.</param>
/// <param name="Tries">How many the average player needs in the mean until he wins.</param>
/// <param name="Placed">The figures of half of his games, or more.</param>
/// <param name="Early">His games that were lost when they had hardly begun.</param>
sealed record LevelReport(double Casual, double Average, double Good, double Tries, int MostTries, int Placed, double Early)
{
    /// <summary>What is asked of every level.</summary>
    public const int LeastWon = 35, MostEarly = 10;

    /// <summary>A game that ends within so many figures is no game, and one with fewer than the second is a short one.</summary>
    public const int Opening = 6, Short = 20;

    /// <summary>A level close to a limit is played up to so many times as often.</summary>
    const int MostRepeats = 8;

    public bool IsTooHard => Average < LeastWon;
    public bool IsTooEarly => Early > MostEarly;
    public bool IsShort => Placed < Short;

    /// <param name="games">The games of the average player. The others play a part of them.</param>
    public static LevelReport Measure(JToken level, GameLogic.GameMode mode, int games)
    {
        const int otherPart = 2;
        Rules[] rules = [.. Enumerable.Range(0, LostLevels.Patience).Select(lost => Rules.Of(level, mode, lost))];
        List<Round[]> average = [];
        do average.AddRange(from seed in Enumerable.Range(average.Count, games) select TryUntilWon(rules, seed));
        while (average.Count < MostRepeats * games
            && (IsClose(ShareOfWon(average), LeastWon, average.Count) || IsClose(ShareOfEarly(average), MostEarly, average.Count)));
        return new(
            ShareWonBy(static random => new CasualPlayer(random)), ShareOfWon(average), ShareWonBy(static random => new GoodPlayer(random)),
            average.Average(static tries => tries.Length), average.Max(static tries => tries.Length),
            Median([.. average.SelectMany(static tries => tries).Select(static round => round.Placed).Order()]), ShareOfEarly(average));

        double ShareWonBy(Func<Random, Player> create) => Share(
            [.. from seed in Enumerable.Range(0, Math.Max(1, games / otherPart)) select new Round(rules[0], seed).Play(create(new(seed)))],
            static round => round.IsWon);
    }

    static double ShareOfWon(List<Round[]> games) => Share(games, static tries => tries[0].IsWon);
    static double ShareOfEarly(List<Round[]> games) =>
        Share([.. games.SelectMany(static tries => tries)], static round => !round.IsWon && round.Placed <= Opening);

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

    static int Median(int[] ordered) => ordered[ordered.Length / 2];

    static double Share<T>(IReadOnlyCollection<T> all, Func<T, bool> isIn) => 100.0 * all.Count(isIn) / all.Count;
}
