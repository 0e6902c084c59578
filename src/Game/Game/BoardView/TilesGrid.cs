using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Converts between world positions and cells. Its rectangle covers the cells of the board.</summary>
public sealed class TilesGrid : Component
{
    IBoardModel boardModel = null!;

    [Inject]
    public void Construct(IBoardModel boardModel) => this.boardModel = boardModel;

    /// <summary>The number of columns and rows on the board.</summary>
    public Coord TilesCount => boardModel.Size;

    public Vector2 GetTileSizeGlobal()
    {
        var area = Rectangle.WorldArea();
        return new(area.Width / TilesCount.X, area.Height / TilesCount.Y);
    }

    /// <summary>Returns the world position of the lower left cell's centre.</summary>
    public Vector2 GetFieldStartGlobal()
    {
        var area = Rectangle.WorldArea();
        return new Vector2(area.X, area.Y) + GetTileSizeGlobal() / 2;
    }

    /// <summary>Returns the world position of a cell's centre. The cell can be outside the board.</summary>
    public Vector3 GetGlobalByCoords(Coord at) =>
        new(GetFieldStartGlobal() + new Vector2(at.X, at.Y) * GetTileSizeGlobal(), 0);

    /// <summary>Converts a world position to cell coordinates. Whole numbers are cell centres.</summary>
    public Vector2 GetCoordsByGlobal(Vector3 world) =>
        (new Vector2(world.X, world.Y) - GetFieldStartGlobal()) / GetTileSizeGlobal();
}
