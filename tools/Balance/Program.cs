using Zorvane.Balance;

const string Help = """
    Plays many games by itself and tells how long they last, and how hard levels are. Three play: an average player, who looks at one
    figure at a time, a casual one, who looks less closely, and a good one, who plans his whole bank. All of them err now and then.

      balance                  classic games
      balance --levels WHAT    levels of the server: "invitation", "bonus", a journey of the year, "1" to "13", or a month, "2027-05";
                               or a file of designs, or a folder of such files, which the server need not have. Boards of the same shape
                               are found in all that is named
      balance --banks SEED     prints the first 20 banks of a classic game

      --games N                so many games of the average player, the others play fewer. The default is 500, and 50 of each level.
                               Levels that are close to a limit are played more often.
      --mode MODE              the rules for designs in files: "journey", "daily" or "bonus". Else the name of a file tells: bonus*, month*
      --settings FILE          remote settings to try in place of the game's own, such as another "figure_set"
      --threads N              uses so many threads; the default is 2
    """;

var options = args.Chunk(2).Where(static pair => pair.Length == 2).ToDictionary(static pair => pair[0], static pair => pair[1]);
if (args.Length % 2 != 0 || options.Keys.Except(["--levels", "--banks", "--games", "--mode", "--settings", "--threads"]).Any())
{
    Console.WriteLine(Help);
    return;
}

var folder = Directory.CreateTempSubdirectory("zorvane-balance-").FullName;
if (!Folders.TryOpen(folder)) return;
try
{
    Resources.AddFrom(typeof(GameResources).Assembly);
    if (options.TryGetValue("--settings", out var settings)) SDK.RemoteConfig.SetLocalOverrides(File.ReadAllText(settings));
    TilesConfig.Initialize();
    LostLevels.RecordLosses();
    Dealer.WarmUp();

    var threads = Number("--threads", 2);
    if (options.ContainsKey("--banks")) ClassicReport.PrintBanks(seed: Number("--banks", 0), count: 20);
    else if (options.TryGetValue("--levels", out var what))
    {
        LevelSet[] sets = [.. LevelSet.Find(what, options.GetValueOrDefault("--mode"))];
        var shapes = new Shapes(sets);
        foreach (var set in sets) LevelTable.Print(set, shapes, Number("--games", 50), threads);
    }
    else ClassicReport.Print(Number("--games", 500), threads);
}
catch (Exception e) when (e is FormatException or IOException or InvalidDataException)
{
    Console.Error.WriteLine(e.Message);
    Environment.ExitCode = 1;
}
finally
{
    Folders.Close();
    Directory.Delete(folder, recursive: true);
}

int Number(string option, int usual) => options.TryGetValue(option, out var text) ? int.Parse(text) : usual;
