using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FigureDealingTests : GameTest, IFieldDataProvider, IFigurePlacementValidator
{
    sealed record Shape(string Name, string Value, float Frequency = 1) : IFigure;

    sealed record Shapes(params IFigure[] Figures) : IFiguresSet;

    /// <summary>From the third session on, bank 3 is guaranteed to contain two figures that fit.</summary>
    sealed class Rules : IAllShapesPlaceableRuleConfig
    {
        public float[] Attempts = [1];
        public bool AreBroken;

        public bool AreAllShapesPlaceableForFirstBankInMode(GameLogic.GameMode mode) => false;
        public bool AvailableInGameMode(GameLogic.GameMode mode) => true;
        public bool HasConfigurationForMode(GameLogic.GameMode mode) => mode == GameLogic.GameMode.Journey;

        public IReadOnlyList<float>? GetProbabilitySet(
            GameLogic.GameMode mode, AllShapesPlaceableProbabilityType type) =>
            type == AllShapesPlaceableProbabilityType.SessionCount ? [0, 0, 1] : Attempts;

        public IReadOnlyDictionary<int, int>? GetShapeWeightsForBank(GameLogic.GameMode mode, int bankNumber)
        {
            if (AreBroken) throw new InvalidOperationException();
            return bankNumber == 3 ? new Dictionary<int, int> { [2] = 5 } : null;
        }
    }

    static readonly Shapes usualShapes = new(
        new Shape("bar", "111"),
        new Shape("square", "11\n11"),
        new Shape("hook", "100\n111", Frequency: 3),
        new Shape("bend", "10\n11"),
        new Shape("long", "11111"));

    readonly FieldData field = new(new(9, 9));
    readonly Rules rules = new();
    readonly GameStateVexo state = new(1);

    public FieldData GetFieldData() => field;
    public bool CanPlaceFigure(FigureItem figure) => field.TryFindFigurePlace(null, figure);

    FigureItemProvider Dealer(SerializableRandom random, params (int From, IFiguresSet Set)[] sets)
    {
        var handlers = new FigureGenerationHandlerProvider(
            new(state, this, random, GameLogic.GameMode.Journey, rules));
        return new(new(
            FiguresToGenerate: 3,
            random,
            state,
            [.. sets.Select(static set => new ZorvaneConfig.FiguresSetByLevel { From = set.From, Set = set.Set })],
            handlers,
            FigureProcessors: [],
            [new EnsureShapeIsPlaceableIfForced(this), new EnsureAtLeastOneFigurePlaceable(this)]));
    }

    static string Describe(IEnumerable<FigureItem> figures) =>
        string.Join("  ", figures.Select(static f => $"{f.Name} {f.Rotation} {f.Value}"));

    /// <summary>Fills the board except for the given cells.</summary>
    void LeaveFree(params Coord[] free)
    {
        for (var x = 0; x < 9; x++)
        {
            for (var y = 0; y < 9; y++)
            {
                if (!free.Contains(new(x, y))) field.GetSocketData(new(x, y)).SetTileData(new SimpleTileData());
            }
        }
    }

    [Fact]
    public void Each_bank_uses_the_figure_set_for_its_number()
    {
        var dealer = Dealer(
            new(1),
            (0, new Shapes(new Shape("a", "1"))),
            (5, new Shapes(new Shape("b", "11"))),
            (20, new Shapes(new Shape("c", "111"))));
        int[] banks = [0, 4, 5, 19, 20, 99];

        var dealt = banks.Select(bank => dealer.GetFigureItems(bank)[0].Name);

        Assert.Equal("aabbcc", string.Concat(dealt));
    }

    [Fact]
    public void A_bank_is_dealt_without_the_rules_if_they_fail()
    {
        rules.AreBroken = true;
        state.GenerateValidShapesThisSession = true;
        Assert.All(Dealer(new(1), (0, usualShapes)).GetFigureItems(3), Assert.NotNull);
        Assert.Single(Program.Failures);
    }

    [Fact]
    public void The_same_seed_deals_the_same_banks_even_across_a_save()
    {
        var random = new SerializableRandom(77);
        var dealer = Dealer(random, (0, usualShapes));
        string[] banks = [.. Enumerable.Range(0, 20).Select(bank => Describe(dealer.GetFigureItems(bank)))];
        Assert.True(banks.Distinct().Count() > 15);

        random = new(77);
        dealer = Dealer(random, (0, usualShapes));
        for (var bank = 0; bank < 7; bank++) Assert.Equal(banks[bank], Describe(dealer.GetFigureItems(bank)));

        var restored = JsonConvert.DeserializeObject<SerializableRandom>(JsonConvert.SerializeObject(random))!;
        dealer = Dealer(restored, (0, usualShapes));
        for (var bank = 7; bank < 20; bank++) Assert.Equal(banks[bank], Describe(dealer.GetFigureItems(bank)));
    }

    /// <summary>
    /// Hooks have three sevenths of the total weight: with independent draws, most banks would contain duplicates.
    /// </summary>
    [Fact]
    public void Most_banks_contain_no_duplicates_and_both_mirror_images_of_a_figure_occur()
    {
        var dealer = Dealer(new(1), (0, usualShapes));
        FigureItem[][] banks = [.. Enumerable.Range(0, 1000).Select(bank => dealer.GetFigureItems(bank).ToArray())];

        var withDuplicates = banks.Count(static bank => bank.DistinctBy(static figure => figure.Name).Count() < 3);
        Assert.InRange(withDuplicates, 100, 450);

        var hookCounts = banks
            .SelectMany(static bank => bank)
            .Where(static figure => figure.Name == "hook")
            .CountBy(static figure => figure.Value);
        Assert.Equal(2, hookCounts.Count());
        Assert.All(hookCounts, static hook => Assert.InRange(hook.Value, 400, 800));

        // A further rotation would change the figures of levels with a fixed seed.
        var rotations = banks.SelectMany(static bank => bank).Select(static figure => figure.Rotation);
        Assert.Equal([0, 90, 180], rotations.Distinct().Order());
    }

    /// <summary>
    /// The first banks after a play-on are guaranteed to fit. Locked cells, such as those under a big tile, accept no
    /// figure even if they are empty.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void The_figures_of_a_guaranteed_bank_can_be_placed_in_sequence_while_there_is_room(int seed)
    {
        Coord[] underBigTile = [new(7, 7), new(8, 7), new(7, 6), new(8, 6)];
        Coord[] free = [new(0, 0), new(1, 0), new(2, 0), new(0, 1), new(1, 1), new(4, 4), new(4, 5), new(4, 6)];
        LeaveFree([.. free, .. underBigTile]);
        foreach (var cell in underBigTile) field.SetPlacementLock(cell, true);
        state.placeableBankCount = 2;
        var dealer = Dealer(new(seed), (0, usualShapes));

        for (var bank = 1; bank <= 2; bank++)
        {
            var board = field.CopyCells();
            var figures = dealer.GetFigureItems(bank);
            Assert.All(figures, static figure => Assert.True(figure.ForcePlaceable));
            Assert.NotEqual("1", figures[0].Value);

            // "1" is used if nothing else fits.
            foreach (var figure in figures.TakeWhile(static figure => figure.Value != "1"))
            {
                List<Coord> place = [];
                Assert.True(board.TryFindFigurePlace(place, figure));
                Assert.DoesNotContain(place, underBigTile.Contains);
                foreach (var cell in place) board.GetSocketData(cell).SetTileData(new SimpleTileData());
            }
        }

        Assert.DoesNotContain(dealer.GetFigureItems(3), static figure => figure.ForcePlaceable);
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, false, true)]
    public void Only_guaranteed_figures_that_do_not_fit_lose_their_special_tiles(
        bool isGuaranteed, bool fits, bool keepsTiles)
    {
        LeaveFree(fits ? [new(8, 8)] : []);
        FigureItem figure = new(0, "1") { ForcePlaceable = isGuaranteed };
        var cell = figure.Sockets![0, 0];
        cell.SetTileData(new GemTileData { Id = 3 });
        cell.SetTileData(new IceTileData());

        new EnsureShapeIsPlaceableIfForced(this).PostProcessFigures([figure], new());
        Assert.Equal(keepsTiles, cell.TileData is GemTileData);
        Assert.Equal(keepsTiles, cell.OverlayTileData is IceTileData);
    }

    [Fact]
    public void Only_a_bank_without_a_possible_move_gets_a_single_cell_figure()
    {
        LeaveFree(new Coord(4, 4));
        var figures = Dealer(new(1), (0, usualShapes)).GetFigureItems(1);
        Assert.Single(figures, static figure => figure.Value == "1");

        FigureItem[] partlyFitting = [new(0, "1"), new(0, "11"), new(0, "111")];
        FigureItem[] processed = [.. partlyFitting];
        new EnsureAtLeastOneFigurePlaceable(this).PostProcessFigures(processed, new());
        Assert.Equal(partlyFitting, processed);
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(2, true, 2)]
    [InlineData(9, true, 2)]
    public void Selected_games_get_figures_that_fit_in_the_configured_banks(
        int session, bool isSelected, int guaranteedFigures)
    {
        var dealer = Dealer(new(1), (0, usualShapes));
        dealer.FigureGenerationHandlerProvider.OnGameStarted(session, levelAttempts: 4);

        Assert.Equal(isSelected, state.GenerateValidShapesThisSession);
        Assert.Equal(guaranteedFigures, dealer.GetFigureItems(3).Count(static figure => figure.ForcePlaceable));

        FigureItem[] nextBank = [.. dealer.GetFigureItems(4)];
        Assert.DoesNotContain(nextBank, static figure => figure.ForcePlaceable);
        Assert.Empty(dealer.GetFigureItems(3).Intersect(nextBank));

        state.placeableBankCount = 1;   // after a play-on, all figures must fit
        Assert.All(dealer.GetFigureItems(3), static figure => Assert.True(figure.ForcePlaceable));

        // Whether a game is selected is decided only once, so later config changes have no effect.
        rules.Attempts = [];
        dealer.FigureGenerationHandlerProvider.OnGameStarted(session, levelAttempts: 4);
        Assert.Equal(isSelected, state.GenerateValidShapesThisSession);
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
        Resources.AddFrom(typeof(GameResources).Assembly);
        var shipped = ZorvaneConfig.ClassicFigureSet;
        SDK.RemoteConfig.NewValuesFetched(
            JsonConvert.DeserializeObject<Dictionary<string, object?>>($$"""{ "figure_set": {{figureSet}} }""")!);
        Assert.Equal(shipped[0].Set!.Figures, ZorvaneConfig.ClassicFigureSet[0].Set!.Figures);
    }

    [Fact]
    public void Some_banks_of_a_classic_game_are_guaranteed_to_fit_unless_configured_otherwise()
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        var rules = new AllShapesPlaceableRuleConfig(new Scripts.Installers.RemoteConfig());
        var handlers = new FigureGenerationHandlerProvider(
            new(state, this, new SerializableRandom(1), GameLogic.GameMode.Classic, rules));
        var dealer = new FigureItemProvider(
            new(3, new SerializableRandom(1), state, ZorvaneConfig.ClassicFigureSet, handlers, [], []));

        handlers.OnGameStarted(sessionCount: 0, levelAttempts: 0);

        Assert.DoesNotContain(dealer.GetFigureItems(5), static figure => figure.ForcePlaceable);
        Assert.All(dealer.GetFigureItems(15), static figure => Assert.True(figure.ForcePlaceable));

        SDK.RemoteConfig.SetLocalOverrides("""
            { "placeable_shapes": { "classic_session": {
                "session_game_probability": [0], "attempt_level_probability": [1], "banks_to_apply": [] } } }
            """);
        SDK.RemoteConfig.NewValuesFetched([]);
        state.GenerateValidShapesThisSession = null;
        handlers.OnGameStarted(sessionCount: 0, levelAttempts: 0);
        Assert.False(state.GenerateValidShapesThisSession);
    }
}
