using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Balance;
using Zorvane.Server;

const string Help = """
    Plays games with a plain greedy player and tells how long they last, or how often levels are won.

      balance [GAMES]              classic games with the seeds 1, 2, 3, ...; the default is 500
      balance 1 --banks SEED       prints the first 20 banks of a game
      balance GAMES --levels SET   plays the levels of a journey, "1" to "13", of "invitation", "bonus" or of a month, "2027-05"
    """;

if (args is ["--help"] || (args.Length > 0 && !int.TryParse(args[0], out _)))
{
    Console.WriteLine(Help);
    return;
}

Log.Echo = null;
Resources.AddFrom(typeof(GameResources).Assembly);
var folder = Directory.CreateTempSubdirectory("zorvane-balance-").FullName;
if (!Folders.TryOpen(folder)) return;
try
{
    TilesConfig.Initialize();
    var games = args.Length > 0 ? int.Parse(args[0]) : 500;
    switch (args)
    {
        case [_, "--banks", var seed]:
            foreach (var bank in new GreedyGame(int.Parse(seed)).Banks(20)) Console.WriteLine(bank);
            break;
        case [_, "--levels", var set]:
            foreach (var level in LevelsOf(set)) PrintLevel(level, games);
            break;
        default:
            var played = Play(games, static () => null);
            Print("figures placed", [.. played.Select(static game => game.Placed)]);
            Print("score", [.. played.Select(static game => game.Score)]);
            break;
    }
}
finally
{
    Folders.Close();
    Directory.Delete(folder, recursive: true);
}

static JArray LevelsOf(string set) => set switch
{
    _ when int.TryParse(set, out var journey) => LevelBank.Journey(journey),
    "invitation" => LevelBank.Invitation,
    "bonus" => LevelBank.Bonus,
    _ => LevelBank.Month(DateOnly.Parse(set + "-01")),
};

static GreedyGame[] Play(int games, Func<NewGameLogicProvider?> level) =>
    [.. Enumerable.Range(1, games).Select(seed => new GreedyGame(seed, level()).Play())];

static void PrintLevel(JToken level, int games)
{
    level["config"]!["figure_set"] = LevelBank.FiguresOf(level);
    var text = level["config"]!.ToString();
    var goals = level["config"]!["win_conditions"]!.ToString(Formatting.None).Replace("\"", "");
    var played = Play(games, () => JsonConvert.DeserializeObject<NewGameLogicProvider>(text));
    var won = played.Where(static game => game.IsWon).Select(static game => game.Placed).Order().ToArray();
    Console.WriteLine(
        $"{level["number"],3}  won {100 * won.Length / games,3} %, with {(won.Length > 0 ? won[won.Length / 2] : 0),3} figures  {goals}");
}

static void Print(string what, int[] values)
{
    Array.Sort(values);
    int At(double share) => values[(int)(share * (values.Length - 1))];
    Console.WriteLine(
        $"{what,-15} lowest {values[0]}, tenth {At(0.1)}, quarter {At(0.25)}, median {At(0.5)}, "
        + $"three quarters {At(0.75)}, nine tenths {At(0.9)}, highest {values[^1]}");
}
