using Zorvane.Balance;

if (args is ["--help"] || (args.Length > 0 && !int.TryParse(args[0], out _)))
{
    Console.WriteLine("""
        Plays classic games with a plain greedy player and tells how long they last.

          balance [GAMES]          the default is 500, with the seeds 1, 2, 3, ...
          balance 1 --banks SEED   prints the first 20 banks of a game
        """);
    return;
}

Log.Echo = null;
Resources.AddFrom(typeof(SDK).Assembly);
var folder = Directory.CreateTempSubdirectory("zorvane-balance-").FullName;
if (!Folders.TryOpen(folder)) return;
try
{
    if (args is [_, "--banks", var seed])
    {
        foreach (var bank in new GreedyGame(int.Parse(seed)).Banks(20)) Console.WriteLine(bank);
        return;
    }
    var games = args.Length > 0 ? int.Parse(args[0]) : 500;
    var results = Enumerable.Range(1, games).Select(static seed => new GreedyGame(seed).Play()).ToArray();
    Print("figures placed", [.. results.Select(static r => r.Figures)]);
    Print("score", [.. results.Select(static r => r.Score)]);
}
finally
{
    Folders.Close();
    Directory.Delete(folder, recursive: true);
}

static void Print(string what, int[] values)
{
    Array.Sort(values);
    int At(double share) => values[(int)(share * (values.Length - 1))];
    Console.WriteLine(
        $"{what,-15} lowest {values[0]}, tenth {At(0.1)}, quarter {At(0.25)}, median {At(0.5)}, "
        + $"three quarters {At(0.75)}, nine tenths {At(0.9)}, highest {values[^1]}");
}
