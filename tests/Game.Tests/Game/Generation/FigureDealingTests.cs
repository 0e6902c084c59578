/*
 * Tests how banks of three figures are dealt: which figure set applies, how random draws repeat
 * after a restore, and when figures are guaranteed to fit the board. CreateDealer connects a
 * FigureItemProvider to the board, rules and state held in fields, so a test changes these and
 * then asks for a bank by its number. Guaranteed figures carry ForcePlaceable, which most tests
 * here merely count. Games that depend on the session rules must first pass through OnGameStarted,
 * which StartGame does. The last tests use the shipped configuration instead of the small shapes
 * and rules defined here.
 */
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FigureDealingTests : GameTest
{
    sealed record Shape(string Name, string Value, float Frequency = 1) : IFigure;

    sealed record Shapes(params IFigure[] Figures) : IFiguresSet;

    /// <summary>
    /// Plays both roles that the dealer needs, the source of the cells and the judge of placements,
    /// on one field, so a cell filled by a test counts for both.
    /// </summary>
    sealed class TestBoard : IFieldDataProvider, IFigurePlacementValidator
    {
        public FieldData Cells { get; } = new(new(9, 9));
        public FieldData GetFieldData() => Cells;
        /// <summary>
        /// Passes no list for the cells found, because the answer alone matters here.
        /// </summary>
        public bool CanPlaceFigure(FigureItem figure) => Cells.TryFindFigurePlace(null, figure);
    }

    /// <summary>In games from the third session on, two figures of the bank with the number 3 must fit.</summary>
    sealed class Rules : IAllShapesPlaceableRuleConfig
    {
        public bool AreEnabled = true;
        public bool AreBroken;

        public bool AreAllShapesPlaceableForFirstBankInMode(GameLogic.GameMode mode) => false;
        public bool AvailableInGameMode(GameLogic.GameMode mode) => true;
        public bool HasConfigurationForMode(GameLogic.GameMode mode) => mode == GameLogic.GameMode.Journey;

        /// <summary>
        /// The session list is indexed by session number: 0 for the first two sessions and 1 for
        /// the third. Later sessions use the last entry, so session 9 is selected as well. The
        /// other probability type has a single entry that AreEnabled turns on or off.
        /// </summary>
        public IReadOnlyList<float>? GetProbabilitySet(
            GameLogic.GameMode mode, AllShapesPlaceableProbabilityType type) =>
            type == AllShapesPlaceableProbabilityType.SessionCount ? [0, 0, 1] : [AreEnabled ? 1 : 0];

        /// <summary>
        /// Maps a number of guaranteed figures to its weight. With 2 as the sole key, bank 3 gets
        /// two such figures whatever the draw; null leaves the other banks without any.
        /// </summary>
        public IReadOnlyDictionary<int, int>? GetShapeWeightsForBank(GameLogic.GameMode mode, int bankNumber)
        {
            if (AreBroken) throw new InvalidOperationException();
            return bankNumber == 3 ? new Dictionary<int, int> { [2] = 5 } : null;
        }
    }

    /// <summary>
    /// Every shape has at least three cells, so a figure with the value "1" can come only from a
    /// fallback and not from this set.
    /// </summary>
    static readonly Shapes usualShapes = new(
        new Shape("bar", "111"),
        new Shape("square", "11\n11"),
        new Shape("hook", "100\n111", Frequency: 3),
        new Shape("bend", "10\n11"),
        new Shape("long", "11111"));

    readonly TestBoard board = new();
    readonly Rules rules = new();
    readonly GameStateVexo state = new(1);

    FigureItemProvider CreateDealer(int seed = 1) => CreateDealer(new SerializableRandom(seed), (0, usualShapes));

    /// <summary>
    /// The handlers and the provider share one generator, so both draw from the same sequence and a
    /// single seed or saved position determines the whole deal.
    /// </summary>
    FigureItemProvider CreateDealer(SerializableRandom random, params (int FromBank, IFiguresSet Set)[] sets)
    {
        var handlers = new FigureGenerationHandlerProvider(
            new(state, board, random, GameLogic.GameMode.Journey, rules));
        return new(new(
            FiguresToGenerate: 3,
            random,
            state,
            [.. sets.Select(static set => new ZorvaneConfig.FiguresSetByLevel { From = set.FromBank, Set = set.Set })],
            handlers,
            FigureProcessors: [],
            [new EnsureShapeIsPlaceableIfForced(board), new EnsureAtLeastOneFigurePlaceable(board)]));
    }

    /// <summary>Fills the board except for the given cells.</summary>
    void LeaveFree(params Coord[] free)
    {
        for (var x = 0; x < 9; x++)
        {
            for (var y = 0; y < 9; y++)
            {
                if (!free.Contains(new(x, y))) board.Cells.GetSocketData(new(x, y)).SetTileData(new SimpleTileData());
            }
        }
    }

    [Fact]
    public void Each_bank_uses_the_figure_set_for_its_number()
    {
        var dealer = CreateDealer(
            new(1),
            (FromBank: 0, new Shapes(new Shape("early", "1"))),
            (FromBank: 5, new Shapes(new Shape("later", "11"))),
            (FromBank: 20, new Shapes(new Shape("last", "111"))));

        // Checks both sides of each limit: a set applies from its own number up to the one before
        // the next, so bank 4 still uses the first set and bank 5 the second. The last set has no
        // end.
        Assert.Equal("early", FigureInBank(0));
        Assert.Equal("early", FigureInBank(4));
        Assert.Equal("later", FigureInBank(5));
        Assert.Equal("later", FigureInBank(19));
        Assert.Equal("last", FigureInBank(20));
        Assert.Equal("last", FigureInBank(99));

        string? FigureInBank(int number) => dealer.GetFigureItems(number)[0].Name;
    }

    [Fact]
    public void A_bank_is_dealt_without_the_rules_if_they_fail()
    {
        rules.AreBroken = true;
        // Marks the game as selected without drawing for it. Bank 3 is the one with configured
        // weights, so dealing it consults the rules, which throw.
        state.GenerateValidShapesThisSession = true;
        Assert.All(CreateDealer().GetFigureItems(3), Assert.NotNull);
        // The exception must not reach the caller, but it has to be reported exactly once.
        Assert.Single(Program.Failures);
    }

    [Fact]
    public void The_same_seed_deals_the_same_banks()
    {
        var banks = DescribeBanks(new(77), from: 0, count: 20);

        Assert.Equal(banks, DescribeBanks(new(77), from: 0, count: 20));
        // Guards against a dealer that passes the comparison above by repeating itself. A few
        // equal banks among the 20 may occur by chance.
        Assert.InRange(banks.Distinct().Count(), 16, 20);
    }

    [Fact]
    public void A_restored_game_deals_the_same_banks_as_if_it_had_not_been_interrupted()
    {
        var uninterrupted = DescribeBanks(new(77), from: 0, count: 20);

        // Deals banks 0 to 6, saves and restores the generator, then deals the remaining 13. These
        // must equal the uninterrupted run from index 7 on, which fails if the restored generator
        // is off by even one draw.
        var random = new SerializableRandom(77);
        DescribeBanks(random, from: 0, count: 7);
        var restored = JsonConvert.DeserializeObject<SerializableRandom>(JsonConvert.SerializeObject(random))!;

        Assert.Equal(uninterrupted[7..], DescribeBanks(restored, from: 7, count: 13));
    }

    string[] DescribeBanks(SerializableRandom random, int from, int count)
    {
        // Builds a new dealer for each call, so that between two calls only the generator passed
        // in carries the sequence on. The descriptions include name, rotation and shape in dealing
        // order, so a swap of two figures counts as a difference.
        var dealer = CreateDealer(random, (0, usualShapes));
        return [.. Enumerable.Range(from, count).Select(bank => Describe(dealer.GetFigureItems(bank)))];

        static string Describe(IEnumerable<FigureItem> figures) =>
            string.Join("  ", figures.Select(static f => $"{f.Name} {f.Rotation} {f.Value}"));
    }

    /// <summary>
    /// Hooks have three sevenths of the total weight: with independent draws, most banks would contain duplicates.
    /// </summary>
    [Fact]
    public void Most_banks_contain_no_duplicates()
    {
        // Independent draws would give three different shapes with a probability of 6 × 22 / 343,
        // about 0.38, and so about 615 banks with duplicates. The upper limit of 450 rules that
        // out, while the lower one requires that duplicates remain possible.
        var withDuplicates = DealThousandBanks()
            .Count(static bank => bank.DistinctBy(static figure => figure.Name).Count() < 3);
        Assert.InRange(withDuplicates, 100, 450);
    }

    [Fact]
    public void Both_mirror_images_of_a_figure_are_dealt_about_equally_often()
    {
        // Counts by Value, which differs between the mirror images but not between rotations: two
        // keys remain although hooks are dealt in several rotations.
        var hookCounts = DealThousandBanks()
            .SelectMany(static bank => bank)
            .Where(static figure => figure.Name == "hook")
            .CountBy(static figure => figure.Value);
        Assert.Equal(2, hookCounts.Count());
        Assert.All(hookCounts, static hook => Assert.InRange(hook.Value, 400, 800));
    }

    /// <summary>A further rotation would change the figures of levels with a fixed seed.</summary>
    [Fact]
    public void Figures_are_dealt_in_three_of_the_four_rotations()
    {
        var rotations = DealThousandBanks().SelectMany(static bank => bank).Select(static figure => figure.Rotation);
        Assert.Equal([0, 90, 180], rotations.Distinct().Order());
    }

    FigureItem[][] DealThousandBanks()
    {
        // One dealer serves all thousand banks, so the statistics describe one continuous
        // sequence. The fixed default seed makes the counts the same in every run.
        var dealer = CreateDealer();
        return [.. Enumerable.Range(0, 1000).Select(bank => dealer.GetFigureItems(bank).ToArray())];
    }

    [Fact]
    public void All_figures_of_the_first_banks_after_a_play_on_are_guaranteed_to_fit()
    {
        // Two banks are covered, so the third has no guaranteed figure. Bank 3 has weights in the
        // rules, but this game was never started through OnGameStarted and is not selected.
        state.placeableBankCount = 2;
        var dealer = CreateDealer();

        Assert.Equal(3, CountGuaranteed(dealer.GetFigureItems(1)));
        Assert.Equal(3, CountGuaranteed(dealer.GetFigureItems(2)));
        Assert.Equal(0, CountGuaranteed(dealer.GetFigureItems(3)));
    }

    static int CountGuaranteed(IEnumerable<FigureItem> bank) => bank.Count(static figure => figure.ForcePlaceable);

    /// <summary>
    /// Locked cells, such as those under a big tile, accept no figure even if they are empty.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void The_figures_of_a_guaranteed_bank_can_be_placed_in_sequence_while_there_is_room(int seed)
    {
        // Leaves a corner of five cells, a vertical gap of three and a block of four that is
        // locked below. The block would suit the square, so a dealer that ignores locks would be
        // tempted to use it.
        Coord[] corner = [new(0, 0), new(1, 0), new(2, 0), new(0, 1), new(1, 1)];
        Coord[] gapInMiddle = [new(4, 4), new(4, 5), new(4, 6)];
        Coord[] underBigTile = [new(7, 7), new(8, 7), new(7, 6), new(8, 6)];
        LeaveFree([.. corner, .. gapInMiddle, .. underBigTile]);
        foreach (var cell in underBigTile) board.Cells.SetPlacementLock(cell, true);
        state.placeableBankCount = 2;
        var dealer = CreateDealer(seed);

        for (var bank = 1; bank <= 2; bank++)
        {
            // Figures are placed on a copy, so that the real board offers the same room to the
            // second bank.
            var cells = board.Cells.CopyCells();
            var figures = dealer.GetFigureItems(bank);
            Assert.Equal(3, CountGuaranteed(figures));
            // There is room for a larger figure at the start, so the single-cell fallback must not
            // be used for the first one.
            Assert.NotEqual("1", figures[0].Value);

            // A single cell is dealt if nothing else fits.
            foreach (var figure in figures.TakeWhile(static figure => figure.Value != "1"))
            {
                // Receives the cells that the figure would cover. They are filled below before the
                // next figure is tried, because the guarantee holds for the figures in their dealt
                // order, not for each one alone.
                List<Coord> place = [];
                Assert.True(cells.TryFindFigurePlace(place, figure));
                Assert.DoesNotContain(place, underBigTile.Contains);
                foreach (var cell in place) cells.GetSocketData(cell).SetTileData(new SimpleTileData());
            }
        }
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, false, true)]
    public void Only_guaranteed_figures_that_do_not_fit_lose_their_special_tiles(
        bool isGuaranteed, bool fits, bool keepsTiles)
    {
        // With (8, 8) free the single cell fits; with a full board nothing does.
        LeaveFree(fits ? [new(8, 8)] : []);
        FigureItem figure = new(0, "1") { ForcePlaceable = isGuaranteed };
        var cell = figure.Sockets![0, 0];
        // The two tiles share one cell: the gem becomes its tile and the ice its overlay. The
        // processor has to remove or keep both together.
        cell.SetTileData(new GemTileData { Id = 3 });
        cell.SetTileData(new IceTileData());

        new EnsureShapeIsPlaceableIfForced(board).PostProcessFigures([figure], new());
        Assert.Equal(keepsTiles, cell.TileData is GemTileData);
        Assert.Equal(keepsTiles, cell.OverlayTileData is IceTileData);
    }

    [Fact]
    public void A_bank_without_a_possible_move_gets_a_single_cell_figure()
    {
        // One free cell is too small for every usual shape, so no dealt figure fits and exactly
        // one must be exchanged.
        LeaveFree(new Coord(4, 4));
        var figures = CreateDealer().GetFigureItems(1);
        Assert.Single(figures, static figure => figure.Value == "1");
    }

    [Fact]
    public void A_bank_with_a_possible_move_does_not_change()
    {
        LeaveFree(new Coord(4, 4));
        FigureItem[] dealt = [new(0, "1"), new(0, "11"), new(0, "111")];
        // The processor gets its own array, as it may exchange elements in place; the dealt one
        // stays as the reference for the comparison.
        FigureItem[] bank = [.. dealt];

        new EnsureAtLeastOneFigurePlaceable(board).PostProcessFigures(bank, new());

        Assert.Equal(dealt, bank);
    }

    /// <summary>
    /// Session 0 has a probability of 0, session 2 has 1, and session 9 lies beyond the list of
    /// three and takes its last entry. Bank 4 has no weights, so it stays without guarantees even
    /// in a selected game.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(2, true, 2)]
    [InlineData(9, true, 2)]
    public void Selected_games_get_figures_that_fit_in_the_configured_bank(
        int session, bool isSelected, int guaranteedFigures)
    {
        var dealer = StartGame(session);

        Assert.Equal(isSelected, state.GenerateValidShapesThisSession);
        Assert.Equal(guaranteedFigures, CountGuaranteed(dealer.GetFigureItems(3)));
        Assert.Equal(0, CountGuaranteed(dealer.GetFigureItems(4)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void All_figures_fit_after_a_play_on_even_if_the_game_is_selected_for_fewer(int session)
    {
        // In session 2 the rules alone would guarantee two figures in bank 3, and in session 0
        // none. The count set afterwards overrides both with all three.
        var dealer = StartGame(session);
        state.placeableBankCount = 1;
        Assert.Equal(3, CountGuaranteed(dealer.GetFigureItems(3)));
    }

    [Fact]
    public void A_selected_game_gets_new_figures_in_every_bank()
    {
        var dealer = StartGame(session: 2);
        // Copied before bank 3 is dealt, so that the comparison does not depend on whether the
        // dealer reuses its list.
        FigureItem[] bank = [.. dealer.GetFigureItems(4)];
        Assert.Empty(dealer.GetFigureItems(3).Intersect(bank));   // shapes may recur, but not the same objects
    }

    [Fact]
    public void A_selected_game_remains_selected_when_the_rules_change()
    {
        var dealer = StartGame(session: 2);

        // The rules now give a probability of 0, so a new draw would deselect the game. The
        // decision stored in the state has to win over it when the game is started again.
        rules.AreEnabled = false;
        dealer.FigureGenerationHandlerProvider.OnGameStarted(sessionCount: 2, levelAttempts: 4);

        Assert.True(state.GenerateValidShapesThisSession);
    }

    FigureItemProvider StartGame(int session)
    {
        var dealer = CreateDealer();
        // Decides whether the game is selected and stores this in the state, so it must run before
        // the first bank is requested.
        dealer.FigureGenerationHandlerProvider.OnGameStarted(session, levelAttempts: 4);
        return dealer;
    }

    /// <summary>
    /// Remote config is saved, so an unusable figure set would also break classic games after a restart.
    /// </summary>
    [Theory]
    [InlineData("\"x\"")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("[null]")]
    [InlineData("""[{ "from": 0 }]""")]
    [InlineData("""[{ "from": 0, "set": { "figures_frequency": null } }]""")]
    [InlineData("""[{ "from": 3, "set": { "figures_frequency": { "seed": 1 } } }]""")]
    public void Unusable_remote_figure_sets_fall_back_to_the_shipped_ones(string figureSet)
    {
        // The shipped figure sets are read from these resources, so they are added before the
        // configuration is used.
        Resources.AddFrom(typeof(GameResources).Assembly);
        // Read before the fetch, as the property may return something else afterwards.
        var shipped = ZorvaneConfig.ClassicFigureSet;
        // The text is inserted as raw JSON. The cases range from a wrong type, through an empty
        // list and missing parts, to a first set that starts at bank 3 and leaves banks 0 to 2
        // without figures.
        SDK.RemoteConfig.NewValuesFetched(
            JsonConvert.DeserializeObject<Dictionary<string, object?>>($$"""{ "figure_set": {{figureSet}} }""")!);
        Assert.Equal(shipped[0].Set!.Figures, ZorvaneConfig.ClassicFigureSet[0].Set!.Figures);
    }

    [Fact]
    public void Some_banks_of_a_classic_game_are_guaranteed_to_fit()
    {
        var dealer = StartClassicGame();
        Assert.Equal(0, CountGuaranteed(dealer.GetFigureItems(5)));
        Assert.Equal(3, CountGuaranteed(dealer.GetFigureItems(15)));
    }

    [Fact]
    public void The_server_can_disable_guaranteed_banks_for_the_next_classic_game()
    {
        var dealer = StartClassicGame();
        SDK.RemoteConfig.SetLocalOverrides("""
            { "placeable_shapes": { "classic_session": {
                "session_game_probability": [0], "attempt_level_probability": [1], "banks_to_apply": [] } } }
            """);
        // Completes a fetch that brings no values of its own, so that the outcome is due to the
        // overrides alone.
        SDK.RemoteConfig.NewValuesFetched([]);

        state.GenerateValidShapesThisSession = null;   // as in a new game
        // A value left from the first start would be kept, so the draw with the new probabilities
        // happens only because the state was reset to null.
        dealer.FigureGenerationHandlerProvider.OnGameStarted(sessionCount: 0, levelAttempts: 0);
        Assert.False(state.GenerateValidShapesThisSession);
    }

    /// <summary>Uses the figures and rules that ship with the game.</summary>
    FigureItemProvider StartClassicGame()
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        var random = new SerializableRandom(1);
        var shippedRules = new AllShapesPlaceableRuleConfig(new Scripts.Installers.RemoteConfig());
        var handlers = new FigureGenerationHandlerProvider(
            new(state, board, random, GameLogic.GameMode.Classic, shippedRules));
        handlers.OnGameStarted(sessionCount: 0, levelAttempts: 0);
        // Without figure processors and post-processors, the guaranteed figures counted by the
        // tests come from the handlers alone.
        return new(new(3, random, state, ZorvaneConfig.ClassicFigureSet, handlers, [], []));
    }
}
