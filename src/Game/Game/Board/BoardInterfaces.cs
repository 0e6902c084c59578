namespace Zorvane.Scripts.Game;

/// <summary>The board as the rules of a new game fill it.</summary>
public interface IFieldAdapter
{
    Coord Size { get; }
    BoardBounds BoardBounds { get; }
    /// <summary>The empty cells of an area whose width and height are exclusive ends.</summary>
    List<Coord> GetAllEmptyCellsPositions(CellRange area);
    void SpawnTile(Coord position, BaseTileData tile);
    void SetSocketPlacementLock(Coord position, bool locked);
}

/// <summary>Gives the live board.</summary>
public interface IFieldDataProvider
{
    FieldData GetFieldData();
}

/// <summary>Tells whether a figure fits anywhere on the live board.</summary>
public interface IFigurePlacementValidator
{
    bool CanPlaceFigure(FigureItem figure);
}
