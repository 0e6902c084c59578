using System.Text.RegularExpressions;

namespace Zorvane.Server;

/// <summary>Parses level designs.</summary>
/// <remarks>
/// The first line of a level contains its name and goals, such as "Snowman: gem 8, toys 3". Optional flags follow: "+1"
/// or more for an easier figure set, "^" for a hard level with few gems and large figures, and "!" for a special level.
/// The next nine lines contain the board.
/// <para>
/// A symmetric board can be abbreviated at the end of the first line instead. "=" is followed by the upper left part of
/// the board, which is mirrored to the right and down. "@" is followed by the upper half of the board, which is rotated
/// by 180°, or by a quarter, which is rotated in steps of 90°. A quarter has four rows of five cells, followed by the
/// centre cell.
/// </para>
/// </remarks>
static partial class DesignReader
{
    const int Side = LevelDesign.Side;
    const int Cells = Side * Side;

    /// <summary>Reads the levels of an embedded file, in order.</summary>
    public static IReadOnlyList<LevelDesign> Read(string name)
    {
        using var stream = typeof(DesignReader).Assembly.GetManifestResourceStream($"Levels/{name}")
            ?? throw new FileNotFoundException($"Levels \"{name}\" not found");
        return Read(new StreamReader(stream));
    }

    /// <summary>Reads levels from any text. Lines that do not belong to a level are treated as comments.</summary>
    public static IReadOnlyList<LevelDesign> Read(TextReader designs)
    {
        var levels = new List<LevelDesign>();
        var lines = designs.ReadToEnd().ReplaceLineEndings("\n").Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var header = Header().Match(lines[i]);
            if (!header.Success)
            {
                if (!HasBoard(lines, i)) continue;

                throw new InvalidDataException(
                    $"'{lines[i]}' in line {i + 1} should begin a level, in the form 'Snowman: gem 8, toys 3 +1'");
            }

            var board = ReadBoard(header, lines.Skip(i + 1));
            if (board.Length != Cells)
            {
                throw new InvalidDataException($"The board of '{lines[i]}' has {board.Length} cells");
            }
            levels.Add(CreateLevel(header, board));
        }
        return levels;
    }

    [GeneratedRegex(
        @"^(?<name>[^:]+): (?<goal>[a-z]+ \d+)(, (?<goal>[a-z]+ \d+))*( \+(?<kindness>\d))?(?<hard> \^)?(?<special> !)?"
        + @"( (?<symmetry>[=@])( (?<row>\S+))+)?$")]
    private static partial Regex Header();

    /// <summary>
    /// Returns whether a line contains a board or is followed by one. Such a line is the first of a level, never a
    /// comment.
    /// </summary>
    static bool HasBoard(string[] lines, int index)
    {
        if (IsRow(lines[index])) return false;
        if (lines[index].AsSpan().ContainsAny('=', '@')) return true;
        return index + 1 < lines.Length && IsRow(lines[index + 1]);
    }

    static bool IsRow(string line)
    {
        var row = line.Trim();
        return row.Length == Side && !row.Contains(' ');
    }

    static string ReadBoard(Match header, IEnumerable<string> followingLines)
    {
        var rows = header.Groups["row"].Captures.Select(static row => row.Value).ToArray();
        return header.Groups["symmetry"].Value switch
        {
            "=" => Mirror(rows),
            "@" => Turn(rows),
            _ => string.Concat(followingLines.TakeWhile(IsInBoard).Select(static line => line.Trim())),
        };

        // Includes surplus rows, because the caller reports the number of cells.
        static bool IsInBoard(string line, int index) => index < Side || IsRow(line);
    }

    static LevelDesign CreateLevel(Match header, string board)
    {
        var goals =
            from goal in header.Groups["goal"].Captures
            let words = goal.Value.Split(' ')
            select (Kind: words[0], Amount: int.Parse(words[1]));
        if (goals.CountBy(static goal => goal.Kind).Any(static kind => kind.Value > 1))
        {
            throw new InvalidDataException($"'{header.Value}' has several goals of the same kind");
        }
        return new(
            header.Groups["name"].Value,
            board,
            [.. goals],
            Kindness: int.Parse($"0{header.Groups["kindness"].Value}"),   // the group may be empty
            IsHard: header.Groups["hard"].Success,
            IsSpecial: header.Groups["special"].Success);
    }

    /// <summary>
    /// Mirrors a quadrant to the right and down. A dimension that already has all nine cells is not mirrored.
    /// </summary>
    static string Mirror(string[] rows)
    {
        var isIncomplete = rows.Length <= Side / 2 || Array.Exists(rows, static row => row.Length <= Side / 2);
        if (isIncomplete) return string.Concat(rows);   // the caller reports the number of cells

        var cells =
            from y in Enumerable.Range(0, Side)
            let row = rows[y < rows.Length ? y : Side - 1 - y]
            from x in Enumerable.Range(0, Side)
            select row[x < row.Length ? x : Side - 1 - x];
        return string.Concat(cells);
    }

    /// <summary>
    /// Rotates a part of the board around the centre. The last row of the part contains the centre cell and, with 180°
    /// symmetry, the cells to the left of it.
    /// </summary>
    static string Turn(string[] rows)
    {
        var board = new char[Cells];
        var isQuarter = rows[0].Length < Side;
        for (var y = 0; y < rows.Length; y++)
        {
            // The last row of a quarter contains only the centre cell, which is on the diagonal.
            var isCentre = isQuarter && y == rows.Length - 1;
            for (var x = 0; x < rows[y].Length; x++) Place(rows[y][x], column: isCentre ? y : x, row: y);
        }
        return new(board);

        void Place(char cell, int column, int row)
        {
            for (var turn = 0; turn < 4; turn++)
            {
                if (isQuarter || turn % 2 == 0) board[row * Side + column] = cell;
                (column, row) = (Side - 1 - row, column);
            }
        }
    }
}
