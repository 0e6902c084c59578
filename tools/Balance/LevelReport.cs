using Newtonsoft.Json.Linq;

namespace Zorvane.Balance;

/// <summary>The difficulty and length of a level. Shares are in percent.</summary>
/// <param name="WonByCasual">The share of first tries that the casual player wins.</param>
/// <param name="WonByAverage">The share of first tries that the average player wins.</param>
/// <param name="WonByGood">The share of first tries that the good player wins.</param>
/// <param name="Tries">The mean number of tries until the average player wins or gives up.</param>
/// <param name="FiguresPlaced">The median number of figures that the average player places per try.</param>
/// <param name="LostEarly">
/// The share of the average player's tries that are lost within the <see cref="Opening"/>.
/// </param>
sealed record LevelReport(
    double WonByCasual, double WonByAverage, double WonByGood, double Tries, int MostTries, int FiguresPlaced, double LostEarly)
{
    /// <summary>
    /// The limits in percent: the minimum share of first tries won, and the maximum share of tries lost early.
    /// </summary>
    public const int MinWon = 35;
    public const int MaxEarly = 10;

    /// <summary>
    /// The number of figures within which a lost try counts as early, and the number below which a level counts as
    /// short.
    /// </summary>
    public const int Opening = 6;
    public const int MinFigures = 20;

    /// <summary>
    /// If a level is close to a limit, up to this many times as many games are played, for a more reliable result.
    /// </summary>
    const int MaxRepeats = 8;

    public bool IsTooHard => WonByAverage < MinWon;
    public bool IsLostTooEarly => LostEarly > MaxEarly;
    public bool IsShort => FiguresPlaced < MinFigures;

    /// <param name="games">
    /// The minimum number of games for the average player. The others play half this number.
    /// </param>
    public static LevelReport Measure(JToken level, GameLogic.GameMode mode, int games)
    {
        const int otherPlayersDivisor = 2;
        Rules[] rules = [.. Enumerable.Range(0, LostLevels.MaxAttempts).Select(lost => Rules.Create(level, mode, lost))];
        List<Round[]> average = [];
        do average.AddRange(from seed in Enumerable.Range(average.Count, games) select TryUntilWon(rules, seed));
        while (average.Count < MaxRepeats * games
            && (IsClose(ShareOfWon(average), MinWon, average.Count) || IsClose(ShareOfEarly(average), MaxEarly, average.Count)));
        return new(
            ShareWonBy(static random => new CasualPlayer(random)), ShareOfWon(average), ShareWonBy(static random => new GoodPlayer(random)),
            average.Average(static tries => tries.Length), average.Max(static tries => tries.Length),
            Median([.. average.SelectMany(static tries => tries).Select(static round => round.FiguresPlaced).Order()]),
            ShareOfEarly(average));

        double ShareWonBy(Func<Random, Player> create) => Share(
            [
                .. from seed in Enumerable.Range(0, Math.Max(1, games / otherPlayersDivisor))
                   select new Round(rules[0], seed).Play(create(new(seed))),
            ],
            static round => round.IsWon);
    }

    static double ShareOfWon(List<Round[]> games) => Share(games, static tries => tries[0].IsWon);
    static double ShareOfEarly(List<Round[]> games) =>
        Share([.. games.SelectMany(static tries => tries)], static round => !round.IsWon && round.FiguresPlaced <= Opening);

    /// <summary>Plays a level until it is won or the last try is lost, and returns all tries.</summary>
    static Round[] TryUntilWon(Rules[] rules, int seed)
    {
        var player = new AveragePlayer(new(seed));
        List<Round> tries = [];
        do tries.Add(new Round(rules[tries.Count], seed * rules.Length + tries.Count).Play(player));
        while (!tries[^1].IsWon && tries.Count < rules.Length);
        return [.. tries];
    }

    /// <summary>Whether more games are needed to tell on which side of the limit the true share is.</summary>
    static bool IsClose(double share, double limit, int games) => Math.Abs(share - limit) < 2 * Math.Sqrt(limit * (100 - limit) / games);

    static int Median(int[] ordered) => ordered[ordered.Length / 2];

    static double Share<T>(IReadOnlyCollection<T> all, Func<T, bool> isIn) => 100.0 * all.Count(isIn) / all.Count;
}
