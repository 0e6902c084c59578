namespace Zorvane.Scripts.Game;

/// <summary>
/// Creates tiles from rows of "1" and "0", top row first. Used for figures, tutorial boards and boards in old saves.
/// </summary>
public static class TileDataMigration
{
    /// <summary>Returns the filled cells, column by column. Empty if the text does not match the size.</summary>
    public static IEnumerable<Coord> GetFilledSocketsCoords(string field, Coord size)
    {
        var cells = field.Replace("\n", "");
        if (cells.Length != size.X * size.Y) yield break;

        for (var x = 0; x < size.X; x++)
        {
            for (var row = 0; row < size.Y; row++)
            {
                if (cells[x + row * size.X] == '1') yield return new(x, size.Y - 1 - row);
            }
        }
    }

    /// <summary>
    /// Creates a gem in each filled cell that has a mark, and a plain tile in every other filled cell.
    /// </summary>
    public static BaseTileData?[,] MigrateFieldData(string field, IReadOnlyList<MarkPoint>? markPoints, Coord size)
    {
        var tiles = new BaseTileData?[size.X, size.Y];
        foreach (var at in GetFilledSocketsCoords(field, size))
        {
            var gem = markPoints?.FirstOrDefault(mark => mark.GetPoint() == at);
            tiles[at.X, at.Y] = ConvertMarkPoint(gem);
        }
        return tiles;
    }

    public static BaseTileData ConvertMarkPoint(MarkPoint? markPoint) =>
        markPoint is null ? new SimpleTileData() : new GemTileData { Id = markPoint.info.GemType };

    public static BaseTileData?[,] MigrateFigureTileData(string figureField, Coord size) =>
        MigrateFieldData(figureField, markPoints: null, size);

    /// <summary>Creates the cells of a figure, with a plain tile in each cell that the shape fills.</summary>
    public static SocketData[,] MigrateFigureSocketData(string figureField, Coord size)
    {
        var cells = new SocketData[size.X, size.Y];
        for (var x = 0; x < size.X; x++)
        {
            for (var y = 0; y < size.Y; y++) cells[x, y] = new();
        }
        foreach (var at in GetFilledSocketsCoords(figureField, size))
        {
            cells[at.X, at.Y].SetTileData(new SimpleTileData());
        }
        return cells;
    }
}
