/*
 * Connects the game's figure generator to the simulated board. DealFigures stores the board and
 * the progress of the goals, then asks the generator for a bank. While generating, the game's code
 * calls back through the two interfaces, whose methods answer from the stored board. Deal also
 * converts the figures to pieces for the players. A dealer keeps the state of a single game, so
 * each game needs its own.
 */
namespace Zorvane.Balance;

/// <summary>Deals the figures of one simulated game, using the real game's generator and rules.</summary>
sealed class Dealer : IFieldDataProvider, IFigurePlacementValidator
{
    const int Slots = 3;

    /// <summary>
    /// Replaces the game's own processor, which picks a random slot without a seed, so that simulations can be
    /// repeated.
    /// </summary>
    sealed class EnsureOneFigureFits(IFigurePlacementValidator board) : AbstractFigurePostProcessor
    {
        public override void PostProcessFigures(FigureItem[] items, Random random)
        {
            // Replaces only the first figure, and only if none of them fits.
            if (!Array.Exists(items, board.CanPlaceFigure)) items[0] = new(random, "1");
        }
    }

    static readonly IAllShapesPlaceableRuleConfig placeableConfig =
        new AllShapesPlaceableRuleConfig(new Scripts.Installers.RemoteConfig());

    readonly Rules rules;
    readonly GameStateVexo state;
    readonly FigureItemProvider figures;

    /// <summary>
    /// A copy of the board from the latest deal, and empty before the first. It must be set before
    /// the generator runs, because the callbacks read it.
    /// </summary>
    BoardState currentBoard;
    int dealtBanks;

    public Dealer(Rules rules, int seed)
    {
        this.rules = rules;
        state = new(seed);

        // Shared by the handlers and the provider, so an additional draw in one changes all later
        // figures of the same seed.
        var random = new SerializableRandom(seed);
        var handlers = new FigureGenerationHandlerProvider(new(state, this, random, rules.Mode, placeableConfig));
        figures = new(new(
            Slots,
            random,
            state,
            rules.FigureSet,
            handlers,
            rules.CreateFigureRules(),
            [new EnsureShapeIsPlaceableIfForced(this), new EnsureOneFigureFits(this)]));
    }

    /// <summary>Fills the game's lazy caches before several threads use them.</summary>
    public static void WarmUp()
    {
        // Covers each figure in all rotations, also mirrored. The results are discarded; only the
        // cached coordinates matter.
        var sets = LostLevels.FigureSets.Append(ZorvaneConfig.ClassicFigureSet).SelectMany(static sets => sets);
        foreach (var figure in sets.SelectMany(static set => set.Set!.Figures))
        {
            foreach (var rotation in RotationUtils.AllRotations.Select(RotationUtils.ToAngle))
            {
                new FigureItem(rotation, figure.Value).AsCoordsWithRotation();
                new FigureItem(rotation, GameLogic.Mirror(figure.Value)).AsCoordsWithRotation();
            }
        }

        // A complete deal also reaches what is set up on the first use of the generator.
        new Dealer(Rules.Classic, seed: 0).Deal(new());
    }

    public List<Piece> Deal(in BoardState board) => [.. DealFigures(board).Select(CreatePiece)];

    public IReadOnlyList<FigureItem> DealFigures(in BoardState board)
    {
        currentBoard = board;
        foreach (var (i, (tile, amount)) in rules.Goals.Index())
        {
            // The game counts what has been collected, the board what is left: a goal of 10 with 4
            // remaining gives 6. Goal numbers start from 1, the index from 0.
            state.TilesCollect[tile] = amount - currentBoard.GetRemaining(goal: i + 1);
        }

        var dealt = figures.GetFigureItems(dealtBanks);
        dealtBanks++;
        // True only for the first bank, so the handlers learn of the start once, after that bank
        // has been generated.
        if (dealtBanks == 1)
        {
            figures.FigureGenerationHandlerProvider.OnGameStarted(sessionCount: 0, rules.PreviousLosses);
        }
        return dealt;
    }

    public bool CanPlaceFigure(FigureItem figure) => CreatePiece(figure).Fits(currentBoard);

    public FieldData GetFieldData()
    {
        var field = new FieldData(new(Grid.Side, Grid.Side));
        for (var cell = 0; cell < Grid.CellCount; cell++)
        {
            // Overlays without a tile are not part of the filled cells and therefore stay
            // unlocked.
            if (!Grid.Contains(currentBoard.FilledCells, cell)) continue;

            // Cells are numbered row by row, so cell Side + 2 becomes (2, 1).
            var coord = new Coord(cell % Grid.Side, cell / Grid.Side);
            field.SetPlacementLock(coord, true);
        }
        return field;
    }

    Piece CreatePiece(FigureItem figure) => new(figure, rules.GetGoalNumber);
}
