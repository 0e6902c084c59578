namespace Zorvane.Scripts.Game.ShapeFill;

/// <summary>Places the tiles that are on the board at the start of a shape-fill game.</summary>
public sealed class ShapeFillNewGameProcessor(IShapeFillDataProvider shapeData) : AbstractNewGameProcessor
{
    const int BlockedSocketId = 0;

    public override void PrepareBoard(IFieldAdapter fieldAdapter, SerializableRandom gameRandomGenerator)
    {
        foreach (var cell in shapeData.Get().BoardStart)
        {
            fieldAdapter.SpawnTile(cell, TilesConfig.GetTileById(BlockedSocketId) ?? new SimpleTileData());
        }
    }
}
