using System.Globalization;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Balance;

/// <summary>A series of levels and the mode in which they are played.</summary>
sealed record LevelSet(string Name, GameLogic.GameMode Mode, JArray Levels)
{
    /// <summary>The cells that are filled at the start of each level.</summary>
    public IReadOnlyList<UInt128> Boards { get; } =
        [.. Levels.Select(level => Rules.Create(level, Mode, lost: 0).StartBoard.FilledCells)];

    /// <summary>
    /// Returns the levels of a file, of all files in a folder, or of the server's level set with this name.
    /// </summary>
    /// <param name="mode">The game mode for levels from files; if null, it is derived from the file name.</param>
    public static IEnumerable<LevelSet> Find(string what, string? mode)
    {
        if (File.Exists(what)) return [Read(what, mode)];
        if (!Directory.Exists(what)) return [FromServer(what)];

        var files = Directory.GetFiles(what, "*.txt").Order(StringComparer.Ordinal);
        return files.Select(file => Read(file, mode));
    }

    static LevelSet FromServer(string name)
    {
        var isJourney = int.TryParse(name, out var number) && number >= 1 && number <= LevelBank.JourneyCount;
        if (isJourney)
        {
            return new($"journey {number}", GameLogic.GameMode.Journey, LevelBank.Journey(number));
        }
        if (name == "invitation") return new(name, GameLogic.GameMode.Journey, LevelBank.IntroductoryJourney);
        if (name == "bonus") return new(name, GameLogic.GameMode.BonusLevel, LevelBank.Bonus);
        if (DateOnly.TryParseExact(name, "yyyy-M", CultureInfo.InvariantCulture, DateTimeStyles.None, out var month))
        {
            return new(name, GameLogic.GameMode.DailyChallenge, LevelBank.Month(month));
        }
        throw new FileNotFoundException($"Levels \"{name}\" not found");
    }

    static LevelSet Read(string file, string? mode)
    {
        using var designs = File.OpenText(file);
        var levels = LevelBank.Read(designs);
        if (levels.Count == 0) throw new InvalidDataException($"\"{file}\" has no levels");

        var name = Path.GetFileNameWithoutExtension(file);
        return new(name, GetMode(mode ?? name), levels);
    }

    static GameLogic.GameMode GetMode(string name)
    {
        if (name.StartsWith("bonus", StringComparison.Ordinal)) return GameLogic.GameMode.BonusLevel;

        var isDaily = name == "daily" || name.StartsWith("month", StringComparison.Ordinal);
        return isDaily ? GameLogic.GameMode.DailyChallenge : GameLogic.GameMode.Journey;
    }
}
