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
    double WonByCasual,
    double WonByAverage,
    double WonByGood,
    double Tries,
    int MostTries,
    int FiguresPlaced,
    double LostEarly)
{
    /// <summary>The minimum share of first tries won, in percent.</summary>
    public const int MinWon = 35;
    /// <summary>The maximum share of tries lost early, in percent.</summary>
    public const int MaxEarly = 10;
    /// <summary>The number of figures within which a lost try counts as early.</summary>
    public const int Opening = 6;
    /// <summary>The number of figures below which a level counts as short.</summary>
    public const int MinFigures = 20;

    /// <summary>
    /// The number of figures after which a try counts as lost. Without it, a good player would never stop playing a
    /// level whose goals cannot be reached.
    /// </summary>
    const int MaxFigures = 500;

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
        Rules[] rules =
            [.. Enumerable.Range(0, LostLevels.MaxAttempts).Select(lost => Rules.Create(level, mode, lost))];
        var average = PlayAsAverage(rules, games);
        var figuresPlaced = average.SelectMany(static tries => tries).Select(static round => round.FiguresPlaced);
        var gamesOfOthers = Math.Max(1, games / 2);

        return new(
            WonByCasual: ShareWonBy(static random => new CasualPlayer(random)),
            WonByAverage: ShareOfWon(average),
            WonByGood: ShareWonBy(static random => new GoodPlayer(random)),
            Tries: average.Average(static tries => tries.Length),
            MostTries: average.Max(static tries => tries.Length),
            FiguresPlaced: Median(figuresPlaced),
            LostEarly: ShareOfEarly(average));

        double ShareWonBy(Func<Random, Player> createPlayer)
        {
            var rounds = new Round[gamesOfOthers];
            for (var seed = 0; seed < rounds.Length; seed++)
            {
                rounds[seed] = new Round(rules[0], seed).Play(createPlayer(new(seed)), MaxFigures);
            }
            return Share(rounds, static round => round.IsWon);
        }
    }

    /// <summary>Lets the average player play a level several times, and returns the tries of each game.</summary>
    static List<Round[]> PlayAsAverage(Rules[] rules, int games)
    {
        List<Round[]> played = [];
        do
        {
            for (var i = 0; i < games; i++) played.Add(TryUntilWon(rules, seed: played.Count));
        }
        while (played.Count < MaxRepeats * games && IsCloseToLimit(played));
        return played;
    }

    /// <summary>Plays a level until it is won or the last try is lost, and returns all tries.</summary>
    static Round[] TryUntilWon(Rules[] rules, int seed)
    {
        var player = new AveragePlayer(new(seed));
        List<Round> tries = [];
        do
        {
            var lost = tries.Count;
            var round = new Round(rules[lost], seed * rules.Length + lost);
            tries.Add(round.Play(player, MaxFigures));
        }
        while (!tries[^1].IsWon && tries.Count < rules.Length);
        return [.. tries];
    }

    static bool IsCloseToLimit(List<Round[]> games) =>
        IsClose(ShareOfWon(games), MinWon, games.Count) || IsClose(ShareOfEarly(games), MaxEarly, games.Count);

    /// <summary>Whether more games are needed to tell on which side of the limit the true share is.</summary>
    static bool IsClose(double share, double limit, int games)
    {
        var standardError = Math.Sqrt(limit * (100 - limit) / games);
        return Math.Abs(share - limit) < 2 * standardError;
    }

    static double ShareOfWon(List<Round[]> games) => Share(games, static tries => tries[0].IsWon);

    static double ShareOfEarly(List<Round[]> games)
    {
        Round[] rounds = [.. games.SelectMany(static tries => tries)];
        return Share(rounds, static round => !round.IsWon && round.FiguresPlaced <= Opening);
    }

    static double Share<T>(IReadOnlyCollection<T> all, Func<T, bool> isIn) => 100.0 * all.Count(isIn) / all.Count;

    static int Median(IEnumerable<int> values)
    {
        int[] ordered = [.. values.Order()];
        return ordered[ordered.Length / 2];
    }
}
