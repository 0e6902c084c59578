namespace Zorvane.Scripts.Game;

/// <summary>Scatters a number of plain tiles over the board when a new game starts.</summary>
public sealed class SimpleBoardCreator : AbstractNewGameProcessor
{
    readonly int tilesAmount;

    public SimpleBoardCreator(int tilesAmount)
    {
        if (tilesAmount <= 0)
        {
            throw new ArgumentException(
                $"TilesAmount must be non negative and bigger than zero! TilesAmount: {tilesAmount}");
        }
        this.tilesAmount = tilesAmount;
    }

    public override void PrepareBoard(IFieldAdapter fieldAdapter, SerializableRandom gameRandomGenerator) =>
        new Board(fieldAdapter, gameRandomGenerator).Prepare(new(tilesAmount, new SimpleTileData()));
}
