namespace Zorvane.Game.Tests;

public sealed class CollectionTileTests : GameTest
{
    [Theory]
    [InlineData(2, 2, 2)]
    [InlineData(9, 5, 3)]   // every plain tile in the bank
    [InlineData(0, 0, 0)]
    public void Event_tiles_are_spread_over_the_figures_of_a_bank(float probability, int marked, int figures)
    {
        const int target = 3;
        StepConfig step = new(target, new(new(1), probability), default);
        var objective = new Objective([new(step)], new() { Steps = [step] });

        FigureItem[] bank = [new(0, "1"), new(0, "1"), new(0, "111")];
        MarkTiles(objective, bank);
        int[] counts = [.. bank.Select(CountMarked)];
        Assert.Equal(marked, counts.Sum());
        Assert.Equal(figures, counts.Count(static count => count > 0));

        var cleared = bank.SelectMany(Tiles)
            .Select(static tile => new MergeTilesProcessorData(tile, new() { CollectiblesAmount = 2 }));
        new CollectionTilesMergeProcessor(objective).MergeTiles(cleared, new GameStateVexo());
        Assert.Equal(Math.Min(marked, target), objective.Collected);

        FigureItem next = new(0, "111");
        MarkTiles(objective, next);
        Assert.Equal(marked is > 0 and < target, CountMarked(next) > 0);
    }

    static void MarkTiles(Objective objective, params FigureItem[] bank)
    {
        var rule = new CollectionTilesFiguresProcessor(objective);
        rule.ProcessFigures(bank, new SerializableRandom(5), new GameStateVexo());
    }

    static int CountMarked(FigureItem figure) =>
        Tiles(figure).Count(static tile => tile is SimpleTileData { IsCollectible: true });

    static IEnumerable<BaseTileData> Tiles(FigureItem figure) =>
        figure.Sockets!.Cast<SocketData>().Select(static cell => cell.TileData!);
}
