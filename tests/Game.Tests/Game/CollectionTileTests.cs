/*
 * Checks how event tiles are dealt into a bank of figures and counted when they are cleared.
 * CreateObjective sets a target of 3, DealFiveTiles runs the figures processor on a new bank, and
 * Clear passes the tiles of that bank to the merge processor. The same objective goes through both
 * processors, so what one bank collects affects the next deal.
 */
namespace Zorvane.Game.Tests;

public sealed class CollectionTileTests : GameTest
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 2, 2)]
    [InlineData(9, 5, 3)]   // more than the bank has tiles
    public void Event_tiles_are_spread_over_the_figures_of_a_bank(
        int requested, int eventTiles, int figuresWithEventTiles)
    {
        var bank = DealFiveTiles(CreateObjective(requested));
        Assert.Equal(eventTiles, bank.Sum(CountEventTiles));
        Assert.Equal(figuresWithEventTiles, bank.Count(static figure => CountEventTiles(figure) > 0));
    }

    [Fact]
    public void Only_event_tiles_count_towards_the_target_when_a_bank_is_cleared()
    {
        var objective = CreateObjective(tilesPerBank: 2);
        Clear(DealFiveTiles(objective), objective);
        // The three plain tiles are cleared as well; counting them would give more than 2.
        Assert.Equal(2, objective.Collected);
        // Only one tile is missing from the target of 3, yet a full share of 2 is dealt.
        Assert.Equal(2, DealFiveTiles(objective).Sum(CountEventTiles));
    }

    [Fact]
    public void No_more_event_tiles_are_dealt_once_the_target_is_reached()
    {
        var objective = CreateObjective(tilesPerBank: 5);
        Clear(DealFiveTiles(objective), objective);
        // Five event tiles were cleared, but the count stops at 3.
        Assert.Equal(objective.Target, objective.Collected);
        Assert.Equal(0, DealFiveTiles(objective).Sum(CountEventTiles));
    }

    static Objective CreateObjective(int tilesPerBank)
    {
        // The number of event tiles per bank is passed as Probability.
        StepConfig step = new(Target: 3, new(new(1), Probability: tilesPerBank), Plant: default);
        return new([new(step)], new() { Steps = [step] });
    }

    static FigureItem[] DealFiveTiles(Objective objective)
    {
        // The bank has 1 + 1 + 3 tiles, which is why a request for 9 yields 5. ProcessFigures
        // changes these figures in place.
        FigureItem[] bank = [new(0, "1"), new(0, "1"), new(0, "111")];
        var rule = new CollectionTilesFiguresProcessor(objective);
        rule.ProcessFigures(bank, new SerializableRandom(5), new GameStateVexo());
        return bank;
    }

    static void Clear(FigureItem[] bank, Objective objective)
    {
        var cleared = bank.SelectMany(TilesOf)
            .Select(static tile => new MergeTilesProcessorData(tile, new() { CollectiblesAmount = 2 }));
        new CollectionTilesMergeProcessor(objective).MergeTiles(cleared, new GameStateVexo());
    }

    static int CountEventTiles(FigureItem figure) => TilesOf(figure).Count(static tile => tile.IsCollectible);

    /// <summary>
    /// Sockets is a two-dimensional array, which LINQ can only read after Cast. The shapes used
    /// here have no gaps, so each cell has a tile.
    /// </summary>
    static IEnumerable<SimpleTileData> TilesOf(FigureItem figure) =>
        figure.Sockets!.Cast<SocketData>().Select(static cell => (SimpleTileData)cell.TileData!);
}
