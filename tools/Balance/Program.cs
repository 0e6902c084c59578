/*
 * Reads the command line as pairs of option and value, then runs one of three reports: the first
 * banks of a classic game, tables for levels, or classic games if neither is asked for. The
 * reports need the resources, settings and tile data that are loaded first, in a temporary folder
 * made for this run. They run inside the try block, so that the folder is closed and deleted even
 * if one fails.
 */
using Zorvane.Balance;

const string Help = """
    Simulates many games to measure how long they last and how hard the levels are. There are three simulated players: an average one,
    who considers one figure at a time, a casual one, who pays less attention, and a good one, who plans the whole bank. All of them
    make occasional mistakes.

      dotnet run --project tools/Balance -- [--levels WHAT | --banks SEED] [OPTION...]

      Without --levels or --banks, the average and the good player play classic games.

      --levels WHAT      play levels from the server: "invitation", "bonus", a journey ("1" to "13") or a month ("2027-05");
                         or from a level file, or from all level files in a folder. Also lists boards with the same shape
      --banks SEED       play nothing, but print the first 20 banks of a classic game

      --games N          the number of games for the average player (default: 500, or 50 for each level). The others play fewer.
                         Levels that are close to a limit are played more often
      --mode MODE        the rules for level files: "journey", "daily" or "bonus". By default, month* files are played
                         as daily levels, bonus* files as bonus levels, and all others as journey levels
      --settings FILE    a JSON file with remote settings that replace the game's own, such as "figure_set" for classic games
      --threads N        the number of threads (default: 2)
    """;

string[] optionNames = ["--levels", "--banks", "--games", "--mode", "--settings", "--threads"];
// An odd last word forms a chunk of one, which is dropped here because it has no pair[1]. The next
// check still sees the odd count.
var options = args.Chunk(2)
    .Where(static pair => pair.Length == 2)
    .ToDictionary(static pair => pair[0], static pair => pair[1]);
// A lone "--help" ends up here as well, since one word is an odd count. No words at all pass the
// check and lead to the classic report.
if (args.Length % 2 != 0 || options.Keys.Except(optionNames).Any())
{
    Console.WriteLine(Help);
    return;
}

var folder = Directory.CreateTempSubdirectory("zorvane-balance-").FullName;
if (!Folders.TryOpen(folder)) return;

try
{
    Resources.AddFrom(typeof(GameResources).Assembly);
    if (options.TryGetValue("--settings", out var settings))
    {
        SDK.RemoteConfig.SetLocalOverrides(File.ReadAllText(settings));
    }
    TilesConfig.Initialize();
    LostLevels.RecordLosses();
    Dealer.WarmUp();

    var threads = Number("--threads", 2);
    // Tested first, so --banks wins if --levels is given too.
    if (options.ContainsKey("--banks"))
    {
        ClassicReport.PrintBanks(seed: Number("--banks", 0), count: 20);
    }
    else if (options.TryGetValue("--levels", out var what))
    {
        LevelSet[] sets = [.. LevelSet.Find(what, options.GetValueOrDefault("--mode"))];
        // Built from all sets before the first table is printed, so that a level can be matched
        // with twins in sets that come later.
        var shapes = new Shapes(sets);
        foreach (var set in sets) LevelTable.Print(set, shapes, Number("--games", 50), threads);
    }
    else
    {
        ClassicReport.Print(Number("--games", 500), threads);
    }
}
catch (Exception e) when (e is FormatException or IOException or InvalidDataException)
{
    // Reached, for example, by "--games ten", where int.Parse throws a FormatException, or by a
    // settings file that does not exist.
    Console.Error.WriteLine(e.Message);
    Environment.ExitCode = 1;
}
finally
{
    Folders.Close();
    Directory.Delete(folder, recursive: true);
}

int Number(string option, int usual) => options.TryGetValue(option, out var text) ? int.Parse(text) : usual;
