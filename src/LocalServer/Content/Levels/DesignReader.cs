using System.Text.RegularExpressions;

namespace Zorvane.Server;

/// <summary>
/// Reads the designs of levels. A level begins with its goals, "gem 8, apples 6", and "!" when it is a great one. Its board follows as a
/// picture of nine lines, or behind a colon as beds: the upper left one, the upper, the left and the middle one, which are mirrored to the
/// other sides.
/// </summary>
static partial class DesignReader
{
    const int BedSide = 3, Side = LevelDesign.Side;

    static readonly Lazy<IReadOnlyDictionary<char, string>> beds = new(ReadBeds);

    /// <summary>The levels of a file in their order.</summary>
    public static IReadOnlyList<LevelDesign> Read(string name)
    {
        var levels = new List<LevelDesign>();
        var lines = LinesOf(name);
        for (var i = 0; i < lines.Length; i++)
        {
            if (Level().Match(lines[i]) is not { Success: true } level) continue;
            var board = level.Groups["beds"] is { Success: true, Value: var laid } ? Lay(laid)
                : string.Concat(lines.Skip(i + 1).Take(Side).Select(static line => line.Trim()));
            if (board.Length != Side * Side) throw new InvalidDataException($"The board of '{lines[i]}' in \"{name}\" has {board.Length} cells");
            levels.Add(new(board, [.. from Capture goal in level.Groups["goal"].Captures
                                      let words = goal.Value.Split(' ')
                                      select (words[0], int.Parse(words[1]))], level.Groups["great"].Success));
        }
        return levels;
    }

    [GeneratedRegex(@"^(?<goal>[a-z]+ \d+)(, (?<goal>[a-z]+ \d+))*(?<great> !)?(: (?<beds>.{4}))?$")]
    private static partial Regex Level();

    static IReadOnlyDictionary<char, string> ReadBeds() =>
        LinesOf("beds").Where(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [{ Length: 1 }, _, _, _])
            .ToDictionary(static line => line[0], static line => line[1..].Replace(" ", ""));

    /// <summary>The board whose right and lower beds mirror the left and upper ones.</summary>
    static string Lay(string laid)
    {
        var board = new char[Side * Side];
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                var (isMiddleColumn, isMiddleRow) = (x / BedSide == 1, y / BedSide == 1);
                var bed = beds.Value[laid[(isMiddleRow ? 2 : 0) + (isMiddleColumn ? 1 : 0)]];
                var column = x < 2 * BedSide ? x % BedSide : Side - 1 - x;
                var row = y < 2 * BedSide ? y % BedSide : Side - 1 - y;
                board[y * Side + x] = bed[row * BedSide + column];
            }
        return new(board);
    }

    static string[] LinesOf(string name)
    {
        using var stream = typeof(DesignReader).Assembly.GetManifestResourceStream($"Levels/{name}")
            ?? throw new FileNotFoundException($"There are no levels \"{name}\"");
        return new StreamReader(stream).ReadToEnd().ReplaceLineEndings("\n").Split('\n');
    }
}
