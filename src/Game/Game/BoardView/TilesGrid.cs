using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Maps places in the world to cells. Its rectangle spans the board, wherever a resized window puts it.</summary>
public sealed class TilesGrid : Component
{
    IBoardModel boardModel = null!;

    [Inject]
    public void Construct(IBoardModel boardModel) => this.boardModel = boardModel;

    /// <summary>Columns and rows.</summary>
    public Coord TilesCount => boardModel.Size;

    public Vector2 GetTileSizeGlobal()
    {
        var area = Rectangle.WorldArea();
        return new(area.Width / TilesCount.X, area.Height / TilesCount.Y);
    }

    /// <summary>The centre of the cell at the lower left.</summary>
    public Vector2 GetFieldStartGlobal()
    {
        var area = Rectangle.WorldArea();
        return new Vector2(area.X, area.Y) + GetTileSizeGlobal() / 2;
    }

    /// <summary>The centre of a cell, also of one that the board does not have.</summary>
    public Vector3 GetGlobalByCoords(Coord at) => new(GetFieldStartGlobal() + new Vector2(at.X, at.Y) * GetTileSizeGlobal(), 0);

    /// <summary>The place in cells: whole numbers are the centres of cells.</summary>
    public Vector2 GetCoordsByGlobal(Vector3 world) => (new Vector2(world.X, world.Y) - GetFieldStartGlobal()) / GetTileSizeGlobal();
}
