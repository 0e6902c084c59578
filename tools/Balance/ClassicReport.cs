/*
 * Simulates classic games and prints statistics to the console. PrintPlayer plays the games in
 * parallel and passes their results to PrintDistribution, while PrintBanks only lists dealt
 * figures without playing.
 */
using Newtonsoft.Json;

namespace Zorvane.Balance;

/// <summary>Prints how long classic games last and how they score, or which figures they deal.</summary>
static class ClassicReport
{
    /// <summary>The maximum number of figures per game, so that every game ends.</summary>
    const int MaxFigures = 5000;

    public static void Print(int games, int threads)
    {
        PrintPlayer("average player", games, threads, static seed => new AveragePlayer(new(seed)));
        // Plays a fifth of the games, but at least one, since the statistics need a value: 3 / 5
        // would give 0.
        PrintPlayer("good player", Math.Max(1, games / 5), threads, static seed => new GoodPlayer(new(seed)));
    }

    public static void PrintBanks(int seed, int count)
    {
        var dealer = new Dealer(Rules.Classic, seed);
        for (var bank = 0; bank < count; bank++)
        {
            // Each bank is dealt for an empty board, so the list shows the dealer's sequence
            // independent of any moves.
            var figures = dealer.DealFigures(new()).Select(Describe);
            Console.WriteLine($"{bank,2}  {string.Join("  ", figures)}");
        }

        static string Describe(FigureItem figure) =>
            $"{figure.Name} {figure.Rotation} {JsonConvert.ToString(figure.Value)}";
    }

    static void PrintPlayer(string name, int games, int threads, Func<int, Player> createPlayer)
    {
        // The number of the game seeds both the round and the player, so the results do not depend
        // on the number of threads. Their order may vary, but the values are sorted before
        // printing.
        var played = ParallelEnumerable.Range(1, games)
            .WithDegreeOfParallelism(threads)
            .Select(seed => new Round(Rules.Classic, seed).Play(createPlayer(seed), MaxFigures))
            .ToArray();

        Console.WriteLine($"{name}, {games} games");
        PrintDistribution("figures placed", [.. played.Select(static game => game.FiguresPlaced)]);
        PrintDistribution("score", [.. played.Select(static game => game.Score)]);
    }

    static void PrintDistribution(string what, int[] values)
    {
        Array.Sort(values);
        Console.WriteLine(
            $"  {what,-15} min {values[0]}, p10 {At(0.1)}, p25 {At(0.25)}, median {At(0.5)}, "
            + $"p75 {At(0.75)}, p90 {At(0.9)}, max {values[^1]}");

        // Rounds the index down without interpolating: for 100 values, p90 is at index 89 (0.9 ×
        // 99 = 89.1).
        int At(double share) => values[(int)(share * (values.Length - 1))];
    }
}
