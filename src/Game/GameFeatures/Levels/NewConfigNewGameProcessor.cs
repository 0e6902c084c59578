namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>Sets up the initial board of a level.</summary>
public sealed class NewConfigNewGameProcessor(BoardStart boardStart, int randomInitSteps) : AbstractNewGameProcessor
{
    /// <summary>The Y coordinate of the top row of the board, which is the first row of a layout.</summary>
    const int TopRow = 8;

    public override void PrepareBoard(IFieldAdapter fieldAdapter, SerializableRandom gameRandomGenerator)
    {
        gameRandomGenerator.IncreaseIterations(randomInitSteps);
        if (boardStart.GenerateTiles.Count > 0) Scatter(new(fieldAdapter, gameRandomGenerator));
        else PlaceLayoutTiles(fieldAdapter);
    }

    void Scatter(Board board)
    {
        foreach (var (tile, count) in boardStart.GenerateTiles)
        {
            if (count <= 0)
            {
                throw new ArgumentException($"NumberOfTiles must be greater than zero. Current value: {count}");
            }
            board.Prepare(new(count, tile, boardStart.Symmetrical));
        }
    }

    /// <summary>Places the tiles of the layout. Cells outside the layout stay empty.</summary>
    void PlaceLayoutTiles(IFieldAdapter board)
    {
        var layout = boardStart.Layout;
        foreach (var cell in board.GetAllEmptyCellsPositions(board.BoardBounds.BoundsForAll))
        {
            var index = (TopRow - cell.Y) * board.Size.Y + cell.X;
            if (index < 0 || index >= layout.BoardSize) continue;

            foreach (var tile in layout.GetSocket(index).Convert().Values) board.SpawnTile(cell, tile);
        }
    }
}
