/*
 * Draws how many collectibles the bank gets from the current step of the objective, then marks
 * that many plain tiles in place. Figures are visited in random order, one tile per visit, and
 * none is visited again until all have had a turn.
 */
namespace Zorvane.Scripts.Game;

/// <summary>
/// Turns some plain tiles of a new bank into collectibles for the collection event. They are spread over the figures.
/// </summary>
public sealed class CollectionTilesFiguresProcessor(Objective collectionObjective) : AbstractFiguresProcessor
{
    public override void ProcessFigures(FigureItem[] items, Random gameRandomGenerator, ITilesCollectState state)
    {
        if (collectionObjective.IsCompleted) return;

        var probability = collectionObjective.GetCurrentStepConfig().Tile.Probability;
        var count = RandomExtensions.GetValueFromProbability(probability, gameRandomGenerator, out _);
        List<SimpleTileData>[] plainTiles = [.. items.Select(GetPlainTiles)];
        // Without this limit the loop below would never end once the plain tiles run out.
        count = Math.Min(count, plainTiles.Sum(static tiles => tiles.Count));

        List<int> remainingFigures = [];
        while (count > 0)
        {
            if (remainingFigures.Count == 0) remainingFigures.AddRange(Enumerable.Range(0, items.Length));
            var figure = remainingFigures.PopRandomElement(gameRandomGenerator);
            var tile = plainTiles[figure].PopRandomElement(gameRandomGenerator);
            // A figure without plain tiles left uses up its turn but does not lower the count.
            // With 4, 1 and 0 plain tiles and a count of 4, the rounds mark 2, 1 and 1 tiles.
            if (tile is null) continue;

            tile.IsCollectible = true;
            count--;
        }
    }

    static List<SimpleTileData> GetPlainTiles(FigureItem figure) =>
        [.. figure.Sockets!.Cast<SocketData>().Select(static cell => cell.TileData).OfType<SimpleTileData>()];
}
