/*
 * Simulates a whole game from a seed, on a level's starting board or on an empty one. The
 * constructor wires the figure generator to this object, which answers its questions about the
 * board and about what fits. Play takes one bank after another, lets BestMove pick the cheapest
 * placement, scores it and only then changes the board. The totals of collected tiles link the
 * parts: Left derives the open goals from them, which decide both the win and which cells BestMove
 * likes to clear.
 */
using Newtonsoft.Json;

namespace Zorvane.Balance;

/// <summary>A game of a player who keeps the board tidy, likes what the goals ask for, and never looks further than one figure.</summary>
sealed class GreedyGame : IFieldDataProvider, IFigurePlacementValidator
{
    /// <summary>What a player minds about a board, and what a tile is worth that a goal still needs.</summary>
    const int Hole = 6, Border = 2, Filled = 2, Needed = 5;

    readonly Garden garden;
    readonly NewGameLogicProvider? level;
    readonly FigureItemProvider figures;
    readonly GameStateVexo state;
    readonly Dictionary<int, int> collected = [];

    public GreedyGame(int seed, NewGameLogicProvider? level = null)
    {
        this.level = level;
        // Set before the handlers and the figure rules receive this object, because GetFieldData
        // and CanPlaceFigure read the board.
        garden = new(level?.BoardStart.Layout.TilesInSockets ?? []);
        state = new(seed);
        var random = new SerializableRandom(seed);
        var rules = new AllShapesPlaceableRuleConfig(new Scripts.Installers.RemoteConfig());
        var mode = level is null ? GameLogic.GameMode.Classic : GameLogic.GameMode.Journey;
        var handlers = new FigureGenerationHandlerProvider(new(state, this, random, mode, rules));
        figures = new(new(
            3, random, state, level?.GetFigureSet() ?? ZorvaneConfig.ClassicFigureSet, handlers, level?.CreateFigureRules() ?? [],
            [new EnsureAtLeastOneFigurePlaceable(this)]));
    }

    public FieldData GetFieldData() => garden.Field;
    public bool CanPlaceFigure(FigureItem figure) => garden.PlacesOf(figure).Any();

    public int Score { get; private set; }
    public int Placed { get; private set; }

    /// <summary>Never of a game without a level.</summary>
    public bool IsWon => level is not null && Score >= level.WinConditions.ScoreToWin && level.WinConditions.Collect!.All(goal => Left(goal.Key) == 0);

    /// <summary>
    /// Lazy: each bank is requested only when the caller enumerates it, and no figure is placed in
    /// between.
    /// </summary>
    public IEnumerable<string> Banks(int count)
    {
        for (var bank = 0; bank < count; bank++)
            yield return $"{bank,2}  {string.Join("  ", figures.GetFigureItems(bank).Select(Describe))}";

        static string Describe(FigureItem figure) => $"{figure.Name} {figure.Rotation} {JsonConvert.ToString(figure.Value)}";
    }

    /// <summary>Plays until the level is won or nothing fits.</summary>
    public GreedyGame Play()
    {
        var streak = 0;
        for (var bank = 0; ; bank++)
        {
            // A copy, so that removing placed figures leaves the provider's own collection alone.
            List<FigureItem> slots = [.. figures.GetFigureItems(bank)];
            if (bank == 0) figures.FigureGenerationHandlerProvider.OnGameStarted(sessionCount: 0, levelAttempts: 0);
            while (slots.Count > 0)
            {
                // The only way out of both loops. A win is noticed before the next figure, even in
                // the middle of a bank; a null figure from BestMove means that nothing left in the
                // bank fits.
                if (IsWon || BestMove(slots) is not ({ } figure, var at, var cells)) return this;
                var points = new ScoreChanging(1, new Scripts.Installers.RemoteConfig()) { Placing = Garden.Count(cells) };
                // Has to precede Place, which changes the board that the regions are judged on.
                points.Regions = garden.FullRegions(cells).Count();   // of whichever kind: all score the same
                // The right side is evaluated first, so the points get the streak before this
                // move: 0 for the first match, 1 for the next one in a row.
                if (points.IsMatching) (points.Combos, points.Streak, streak) = (points.Clearing - 1, streak, streak + 1);
                else streak = 0;
                Score += points.PointsSummary;
                garden.Place(figure, at, cells, collected);
                // The dictionary holds totals for the whole game, so only the difference is
                // recorded: with 5 collected and 3 known to the state, 2 are added.
                foreach (var (tile, amount) in collected)
                    if (amount > state.GetCollectedTilesAmount(tile)) state.RecordTileCollection(tile, amount - state.GetCollectedTilesAmount(tile));
                slots.Remove(figure);
                Placed++;
            }
        }
    }

    (FigureItem?, Coord, UInt128) BestMove(List<FigureItem> slots)
    {
        var (best, least) = ((default(FigureItem), default(Coord), UInt128.Zero), int.MaxValue);
        var needed = NeededCells();
        foreach (var figure in slots)
            foreach (var (at, cells) in garden.PlacesOf(figure))
            {
                // A union, so a cell where two full regions cross counts once.
                var cleared = garden.FullRegions(cells).Aggregate(UInt128.Zero, static (all, region) => all | region);
                var filled = (garden.Filled | cells) & ~cleared;
                var (holes, border) = Garden.Judge(filled);
                // With 2 holes, a border of 10, 30 filled cells and 1 needed cell cleared, the
                // cost is 12 + 20 + 60 - 5 = 87.
                var cost = Hole * holes + Border * border + Filled * Garden.Count(filled) - Needed * Garden.Count(cleared & needed);
                // On a tie the earlier figure and place win, which keeps the choice repeatable.
                if (cost < least) (best, least) = ((figure, at, cells), cost);
            }
        return best;
    }

    UInt128 NeededCells()
    {
        var needed = UInt128.Zero;
        if (level is null) return needed;
        for (var x = 0; x < garden.Field.Size.X; x++)
            for (var y = 0; y < garden.Field.Size.Y; y++)
                if (garden.Field.GetSocketData(new(x, y)) is var cell && (IsNeeded(cell.TileData) || IsNeeded(cell.OverlayTileData)))
                    needed |= UInt128.One << Garden.IndexOf(new(x, y));
        return needed;

        bool IsNeeded(BaseTileData? tile) => tile is not null && Left(tile.Id) > 0;
    }

    /// <summary>
    /// Requires a level, which both callers check first. Tiles without a goal and goals that are
    /// exceeded give 0: 10 wanted and 12 collected leave 0, not -2.
    /// </summary>
    int Left(int tile) => Math.Max(0, level!.WinConditions.Collect!.GetValueOrDefault(tile) - collected.GetValueOrDefault(tile));
}
