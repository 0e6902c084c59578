/*
 * Turns the clear regions of a board configuration into controllers that decide when those cells
 * are cleared. CreateAll picks out the configured regions by type and calls the Create methods,
 * which an implementation supplies: RegionCreator pairs a cell sequence with a
 * BoardRegionController, while RegionCreatorNoMatches hands out a controller that does nothing, so
 * a game can run without clears.
 */
namespace Zorvane.Scripts.Game;

/// <summary>Creates the regions of a board.</summary>
public interface IRegionCreator
{
    IBoardRegionController CreateColumn(int xOffset, int size, FieldData field, Func<Coord, bool> hasCell);
    IBoardRegionController CreateRow(int yOffset, int size, FieldData field, Func<Coord, bool> hasCell);
    IBoardRegionController CreateBox(Coord corner, FieldData field, Func<Coord, bool> hasCell);
    IBoardRegionController CreateRegion(ClearRegionConfig config, FieldData field, Func<Coord, bool> hasCell);

    /// <summary>Creates all regions of a board: boxes, then rows, then columns.</summary>
    List<IBoardRegionController> CreateAll(BoardConfig board, FieldData field)
    {
        // Boxes keep the exact cells listed in the configuration, so they may have any shape.
        // CreateBox, which builds a fixed 3 by 3 block, is not used here.
        var boxes = RegionsOf(board, ClearType.Box)
            .Select(region => CreateRegion(region, field, board.HasCell));
        // Only the Y of the first listed cell matters: a region starting at (0, 4) on a board 9
        // wide becomes the cells (0, 4) to (8, 4), less those that hasCell rejects. A row region
        // without coordinates would throw.
        var rows = RegionsOf(board, ClearType.Row)
            .Select(region => CreateRow(region.Coordinates[0].Y, board.Width, field, board.HasCell));
        var columns = RegionsOf(board, ClearType.Column)
            .Select(region => CreateColumn(region.Coordinates[0].X, board.Height, field, board.HasCell));
        // The three queries are lazy and run here, in this order, so the controllers are created
        // only now.
        return [.. boxes, .. rows, .. columns];
    }

    private static IEnumerable<ClearRegionConfig> RegionsOf(BoardConfig board, ClearType type) =>
        board.ClearRegions.Where(region => region.ClearType == type);
}

public sealed class RegionCreator : IRegionCreator
{
    public IBoardRegionController CreateColumn(int xOffset, int size, FieldData field, Func<Coord, bool> hasCell) =>
        new BoardRegionController(new ColumnSequence(xOffset, size), field, hasCell);

    public IBoardRegionController CreateRow(int yOffset, int size, FieldData field, Func<Coord, bool> hasCell) =>
        new BoardRegionController(new RowSequence(yOffset, size), field, hasCell);

    public IBoardRegionController CreateBox(Coord corner, FieldData field, Func<Coord, bool> hasCell) =>
        new BoardRegionController(new BoxSequence(corner), field, hasCell);

    public IBoardRegionController CreateRegion(ClearRegionConfig config, FieldData field, Func<Coord, bool> hasCell) =>
        new BoardRegionController(new RegionSequence(config), field, hasCell);
}

/// <summary>Creates regions that are never cleared.</summary>
public sealed class RegionCreatorNoMatches : IRegionCreator
{
    sealed class NoMatchController : IBoardRegionController
    {
        public void RefreshMatches(List<Coord> tilesToDestroy, ScoreChanging? result) { }

        public void CheckMatches(
            List<Coord> tileCoords,
            List<Coord> tilesToDestroy,
            List<SocketData>? socketDataSorted,
            ScoreChanging? result)
        { }
    }

    /// <summary>
    /// One object can stand for every region because it holds no state.
    /// </summary>
    readonly NoMatchController none = new();

    public IBoardRegionController CreateColumn(int xOffset, int size, FieldData field, Func<Coord, bool> hasCell) =>
        none;

    public IBoardRegionController CreateRow(int yOffset, int size, FieldData field, Func<Coord, bool> hasCell) =>
        none;

    public IBoardRegionController CreateBox(Coord corner, FieldData field, Func<Coord, bool> hasCell) =>
        none;

    public IBoardRegionController CreateRegion(ClearRegionConfig config, FieldData field, Func<Coord, bool> hasCell) =>
        none;
}
