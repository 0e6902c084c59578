namespace Zorvane.Scripts.Game;

/// <summary>The board operations available to the rules that place the initial tiles.</summary>
public interface IFieldAdapter
{
    Coord Size { get; }
    BoardBounds BoardBounds { get; }
    /// <summary>Returns the empty cells of an area, whose width and height are exclusive end coordinates.</summary>
    List<Coord> GetAllEmptyCellsPositions(CellRange area);
    void SpawnTile(Coord position, BaseTileData tile);
    void SetSocketPlacementLock(Coord position, bool locked);
}

/// <summary>Provides the data of the current board.</summary>
public interface IFieldDataProvider
{
    FieldData GetFieldData();
}

/// <summary>Checks whether a figure fits anywhere on the current board.</summary>
public interface IFigurePlacementValidator
{
    bool CanPlaceFigure(FigureItem figure);
}
