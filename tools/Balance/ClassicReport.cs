using Newtonsoft.Json;

namespace Zorvane.Balance;

/// <summary>Prints how long classic games last and how they score, or which figures they deal.</summary>
static class ClassicReport
{
    /// <summary>The maximum number of figures per game, so that every game ends.</summary>
    const int MaxFigures = 5000;

    public static void Print(int games, int threads)
    {
        Print("average player", games, threads, static seed => new AveragePlayer(new(seed)));
        Print("good player", Math.Max(1, games / 5), threads, static seed => new GoodPlayer(new(seed)));
    }

    public static void PrintBanks(int seed, int count)
    {
        var dealer = new Dealer(Rules.Classic, seed);
        for (var bank = 0; bank < count; bank++)
        {
            Console.WriteLine($"{bank,2}  {string.Join("  ", dealer.DealFigures(new()).Select(Describe))}");
        }

        static string Describe(FigureItem figure) => $"{figure.Name} {figure.Rotation} {JsonConvert.ToString(figure.Value)}";
    }

    static void Print(string who, int games, int threads, Func<int, Player> createPlayer)
    {
        var played = ParallelEnumerable.Range(1, games).WithDegreeOfParallelism(threads)
            .Select(seed => new Round(Rules.Classic, seed).Play(createPlayer(seed), MaxFigures)).ToArray();
        Console.WriteLine($"{who}, {games} games");
        Print("figures placed", [.. played.Select(static game => game.FiguresPlaced)]);
        Print("score", [.. played.Select(static game => game.Score)]);
    }

    static void Print(string what, int[] values)
    {
        Array.Sort(values);
        int At(double share) => values[(int)(share * (values.Length - 1))];
        Console.WriteLine(
            $"  {what,-15} min {values[0]}, p10 {At(0.1)}, p25 {At(0.25)}, median {At(0.5)}, "
            + $"p75 {At(0.75)}, p90 {At(0.9)}, max {values[^1]}");
    }
}
