namespace Zorvane.Scripts.Game;

/// <summary>Computes and caches the rows and filled cells of figures, and checks whether shapes are valid.</summary>
public static class FigureItemExtension
{
    static readonly Dictionary<string, string[]> lines = [];
    static readonly Dictionary<Rotation, Dictionary<string, List<Coord>>> coordsByRotation =
        RotationUtils.AllRotations.ToDictionary(
            static rotation => rotation,
            static _ => new Dictionary<string, List<Coord>>());

    /// <summary>Returns whether a shape is valid: rows of "1" and "0" of equal length, with at least one "1".</summary>
    public static bool IsValidShape(string? value)
    {
        if (value is null || !value.Contains('1')) return false;
        if (!value.All(static c => c is '0' or '1' or '\n')) return false;

        var rowLengths = value.Split('\n').Select(static row => row.Length);
        return rowLengths.Distinct().Count() == 1;
    }

    public static string[] GetLines(FigureItem figure)
    {
        if (!lines.TryGetValue(figure.Value, out var rows))
        {
            rows = figure.Value.Split('\n');
            lines.Add(figure.Value, rows);
        }
        return rows;
    }

    /// <summary>Returns the filled cells in the current rotation. The list is cached; do not modify it.</summary>
    public static List<Coord> GetCoordsWithRotation(FigureItem figure)
    {
        var cached = coordsByRotation[figure.CurrentRotation];
        if (!cached.TryGetValue(figure.Value, out var coords))
        {
            coords = [];
            FillCoordsWithRotation(GetLines(figure), figure.CurrentRotation, coords);
            cached.Add(figure.Value, coords);
        }
        return coords;
    }

    public static void FillCoordsWithRotation(string[] rows, Rotation rotation, List<Coord> coords)
    {
        var grid = new char[rows.Length, rows[0].Length];
        for (var row = 0; row < rows.Length; row++)
        {
            for (var column = 0; column < rows[0].Length; column++) grid[row, column] = rows[row][column];
        }

        var rotated = Rotate<char>.DoRotate(grid, rotation)!;
        var height = rotated.GetLength(0);
        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < rotated.GetLength(1); column++)
            {
                if (rotated[row, column] == '1') coords.Add(new(column, height - 1 - row));
            }
        }
    }

    /// <summary>Returns whether rotating the figure requires a token. Currently always false.</summary>
    public static bool IsTokenNeeded(FigureItem figure, Rotation newRotation) => false;

    public static bool IsTokenNeededForCurrentRotation(FigureItem figure) =>
        IsTokenNeeded(figure, figure.CurrentRotation);

    public static bool IsTokenNeededForNextRotation(FigureItem figure) =>
        IsTokenNeeded(figure, RotationUtils.GetNextRotation(figure.CurrentRotation));
}
