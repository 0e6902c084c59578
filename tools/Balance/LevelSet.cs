using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Balance;

/// <summary>A series of levels and the mode in which they are played.</summary>
sealed record LevelSet(string Name, GameLogic.GameMode Mode, JArray Levels)
{
    /// <summary>The cells that are filled at the start of each level.</summary>
    public IReadOnlyList<UInt128> Boards { get; } = [.. Levels.Select(level => Rules.Create(level, Mode, lost: 0).StartBoard.FilledCells)];

    /// <summary>
    /// Returns the levels of a file, of all files in a folder, or of the server's level set with this name.
    /// </summary>
    /// <param name="mode">The game mode for levels from files; if null, it is derived from the file name.</param>
    public static IEnumerable<LevelSet> Find(string what, string? mode)
    {
        if (Directory.Exists(what)) return Directory.GetFiles(what, "*.txt").Order(StringComparer.Ordinal).Select(file => Read(file, mode));
        return [File.Exists(what) ? Read(what, mode) : FromServer(what)];
    }

    static LevelSet FromServer(string name) => name switch
    {
        _ when int.TryParse(name, out var number) => new($"journey {number}", GameLogic.GameMode.Journey, LevelBank.Journey(number)),
        "invitation" => new(name, GameLogic.GameMode.Journey, LevelBank.IntroductoryJourney),
        "bonus" => new(name, GameLogic.GameMode.BonusLevel, LevelBank.Bonus),
        _ when DateOnly.TryParse(name + "-01", out var month) => new(name, GameLogic.GameMode.DailyChallenge, LevelBank.Month(month)),
        _ => throw new FileNotFoundException($"Levels \"{name}\" not found"),
    };

    static LevelSet Read(string file, string? mode)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        using var designs = File.OpenText(file);
        var levels = LevelBank.Read(designs);
        return levels.Count > 0 ? new(name, GetMode(mode ?? name), levels) : throw new InvalidDataException($"\"{file}\" has no levels");
    }

    static GameLogic.GameMode GetMode(string name) =>
        name.StartsWith("bonus", StringComparison.Ordinal) ? GameLogic.GameMode.BonusLevel
        : name.StartsWith("month", StringComparison.Ordinal) || name == "daily" ? GameLogic.GameMode.DailyChallenge
        : GameLogic.GameMode.Journey;
}
