using Zorvane.Balance;

const string Help = """
    Plays many games by itself and tells how long they last, and how hard levels are. Two play: an average player, who looks at one figure at
    a time and errs now and then, and a good one, who plans his whole bank.

      balance                  classic games
      balance --levels WHAT    levels that the server has: "invitation", "bonus", a journey of the year, "1" to "13", or a month, "2027-05";
                               or a file of designs, or a folder with such files, which the server need not have
      balance --banks SEED     prints the first 20 banks of a classic game

      --games N                so many games of the average player (the good one plays a fifth of them); the default is 500, or 50 of each level,
                               and more of those that are close to a limit
      --mode MODE              the rules for the designs of files: "journey", "daily" or "bonus". Otherwise their names tell: bonus*, month*
      --settings FILE          remote settings to try in place of the game's own, such as another "figure_set"
      --threads N              uses so many threads; the default is 2
    """;

var options = new Dictionary<string, string>();
for (var i = 0; i < args.Length; i += 2)
{
    if (args[i] is not ("--levels" or "--banks" or "--games" or "--mode" or "--settings" or "--threads") || i + 1 == args.Length)
    {
        Console.WriteLine(Help);
        return;
    }
    options[args[i]] = args[i + 1];
}

Resources.AddFrom(typeof(GameResources).Assembly);
var folder = Directory.CreateTempSubdirectory("zorvane-balance-").FullName;
if (!Folders.TryOpen(folder)) return;
try
{
    if (options.TryGetValue("--settings", out var settings)) SDK.RemoteConfig.SetLocalOverrides(File.ReadAllText(settings));
    TilesConfig.Initialize();
    LostLevels.Lose();
    Dealer.Warm();
    var threads = int.Parse(options.GetValueOrDefault("--threads", "2"));
    var games = int.TryParse(options.GetValueOrDefault("--games"), out var count) ? count : options.ContainsKey("--levels") ? 50 : 500;
    if (options.TryGetValue("--banks", out var seed)) ClassicReport.PrintBanks(int.Parse(seed), 20);
    else if (options.TryGetValue("--levels", out var what))
        foreach (var set in LevelSet.Find(what, options.GetValueOrDefault("--mode"))) LevelTable.Print(set, games, threads);
    else ClassicReport.Print(games, threads);
}
finally
{
    Folders.Close();
    Directory.Delete(folder, recursive: true);
}
