/*
 * Checks the rules of a level: which goals win it, how its layout fills the board, which tiles go
 * into figures and which figure set follows after losses. Many tests parse a snippet of JSON with
 * Read and ask the resulting provider for its processors; others build one figure processor with
 * Rule and run it over a small bank of figures. Draws come from FakeRandom or a fixed seed, so
 * that exact results can be expected. Tests that use the board call Show first and then let a
 * processor prepare it.
 */
namespace Zorvane.Game.Tests;

public sealed class LevelTests : BoardTest
{
    /// <summary>
    /// The attempts test records finished games under this ID and expects the rules from Read to
    /// count them, so both must use the same value.
    /// </summary>
    const string LevelId = "tested";

    /// <summary>
    /// xUnit creates the class anew for each test case, so resources and tile table are set up
    /// before every one of them.
    /// </summary>
    public LevelTests()
    {
        GameResources.Register();
        TilesConfig.Initialize();
    }

    /// <summary>
    /// Deserializes by the interface, so the converter has to choose the class; the type check
    /// fails if it is anything but NewGameLogicProvider.
    /// </summary>
    static NewGameLogicProvider Read(string json)
    {
        var rules = Assert.IsType<NewGameLogicProvider>(JSON.Deserialize<IGameLogicComponentsProvider>(json));
        rules.Initialize(LevelId, GameLogic.GameMode.Journey, levelConfigId: 1);
        return rules;
    }

    static FigureItem Figure(string shape) => new(0, shape);

    /// <summary>
    /// Flattens the two-dimensional sockets into one list of tile IDs. A cell without tile data
    /// becomes -1, which keeps it apart from tile 0, the plain one.
    /// </summary>
    static int[] TilesOf(FigureItem figure) =>
        [.. figure.Sockets!.Cast<SocketData>().Select(static cell => cell.TileData?.Id ?? -1)];

    /// <summary>Draws the minimum from an integer range, and cycles through the given values for fractions.</summary>
    sealed class FakeRandom(params double[] values) : Random
    {
        public int Count { get; private set; }
        public override int Next(int minValue, int maxValue) => minValue;
        /// <summary>
        /// Count is both the number of fractions drawn and the position in the values: (0.27, 0.5)
        /// gives 0.27, 0.5, 0.27 and so on. Integer draws do not advance it. At least one value is
        /// needed, as the remainder would otherwise divide by zero.
        /// </summary>
        public override double NextDouble() => values[Count++ % values.Length];
    }

    /// <summary>
    /// The first row shows that points do not replace gems: 9000 points with 2 of 3 gems is no win.
    /// The last has both goals, reports TargetScore as its mode, and still is not won by 500 points
    /// alone.
    /// </summary>
    [Theory]
    [InlineData("""{"score_to_win":0,"collect":{"5":3}}""", GameLogic.ScoreMode.TilesCollect, 9000, 2, false)]
    [InlineData("""{"score_to_win":0,"collect":{"5":3}}""", GameLogic.ScoreMode.TilesCollect, 0, 3, true)]
    [InlineData("""{"score_to_win":500}""", GameLogic.ScoreMode.TargetScore, 499, 3, false)]
    [InlineData("""{"score_to_win":500}""", GameLogic.ScoreMode.TargetScore, 500, 0, true)]
    [InlineData("""{"score_to_win":500,"collect":{"5":3}}""", GameLogic.ScoreMode.TargetScore, 500, 2, false)]
    public void A_level_is_won_when_all_its_goals_are_reached(
        string goals, GameLogic.ScoreMode mode, int score, int gems, bool won)
    {
        // With two dollar signs only the double braces insert a value; single ones are plain JSON.
        var rules = Read($$"""{"board_start":{},"win_conditions":{{goals}}}""");
        var state = new GameStateVexo { Score = score };
        state.RecordTileCollection(5, gems);

        Assert.Equal(mode, rules.GetModeVariant());
        // TrueForAll is true for an empty list, so it is the rows expecting false that would
        // reveal a goal without a processor.
        Assert.Equal(won, rules.CreateWinProcessors().TrueForAll(rule => rule.IsWinRequirementsMet(state)));
    }

    [Fact]
    public void The_layout_fills_the_board_from_the_top_left_and_skips_occupied_cells()
    {
        Show();
        // Occupies the cell that the second layout entry aims at. It must happen before
        // PrepareBoard, and tile 0 must still be there afterwards.
        Fill(new Coord(1, 8));
        // Entry i goes to column i % 9 and row 8 - i / 9: the ninth entry (i = 8) aims at (8, 8),
        // and the tenth (i = 9) lands at (0, 7). The keys in an entry are tile IDs, so "0" with
        // "500" is a plain tile under ice.
        var rules = Read("""
            {"board_start":{"layout":{"board":[
              {"1":{}}, {"1":{}}, {"0":{},"500":{}}, {"100":{"clears":2}}, {"999":{}}, {}, {}, {}, {"600":{}},
              {"7":{}}]}}}
            """);

        rules.CreateNewGameProcessor()[0].PrepareBoard(Board, new(1));

        Assert.Contains("tile_500", rules.GetAvailableForTutorialMechanics());
        var field = Board.GetFieldData();
        Assert.Equal(1, field.GetSocketData(new(0, 8)).TileData!.Id);
        Assert.Equal(0, field.GetSocketData(new(1, 8)).TileData!.Id);
        Assert.IsType<IceTileData>(field.GetSocketData(new(2, 8)).OverlayTileData);
        Assert.Equal(2, Assert.IsType<AppleBushTileData>(field.GetSocketData(new(3, 8)).TileData).ClearsLeft);
        // The big tile does not fit at the edge, and the unknown tile is skipped.
        Assert.Equal(
            [new(0, 7), new(0, 8), new(1, 8), new(2, 8), new(3, 8)],
            FilledCells().OrderBy(static at => (at.X, at.Y)));
    }

    [Fact]
    public void Each_attempt_raises_the_score_multiplier_and_the_number_of_special_tiles()
    {
        var rules = Read("""
            {"board_start":{},"special_tiles_chance":0.5,"special_multiplier":0.2,
              "tile_probabilities":[{"id":1,"weight":1}]}
            """);
        // Two finished games at 0.2 each compound to 1.2 × 1.2 = 1.44, where adding would give
        // 1.4. Resetting the session's attempts must not lower this.
        for (var i = 0; i < 2; i++) GameLevelStatsManager.Instance.SetGameFinished(LevelId);
        GameLevelStatsManager.Instance.ResetSessionLevelAttempts();   // as when the player returns the next day
        Assert.Equal(1.44f, rules.GetScoreMultiplier(), 0.001f);

        // 0.72 tiles per bank on average: none if the draw is below 0.28, otherwise one.
        var rule = Assert.Single(rules.CreateFigureRules());
        foreach (var (draw, tiles) in new[] { (0.27, 0), (0.29, 1) })
        {
            // ProcessFigures writes into the figures, so each draw needs a new bank, or tiles of
            // the previous run would be counted again.
            var bank = new[] { Figure("11"), Figure("11"), Figure("11") };
            rule.ProcessFigures(bank, new FakeRandom(draw, 0.5), new GameStateVexo());
            Assert.Equal(tiles, bank.SelectMany(TilesOf).Count(static id => id == 1));
        }
    }

    /// <summary>
    /// The rows fit start + step × (attempts - threshold + 1) once the threshold is reached: 1 +
    /// 0.5 × (4 - 3 + 1) = 2. Below it the start index stays. With 20 attempts the sum would be 10,
    /// which is held to the last of the 4 sets, index 3.
    /// </summary>
    [Theory]
    [InlineData(3, 0.5f, 1, 4, 2, 1)]
    [InlineData(3, 0.5f, 1, 4, 4, 2)]
    [InlineData(3, 0.5f, 1, 4, 20, 3)]
    [InlineData(2, 1f, 0, 5, 1, 0)]
    [InlineData(2, 1f, 0, 5, 3, 2)]
    public void Lost_attempts_lead_to_easier_figures(
        int threshold, float step, int start, int sets, int attempts, int index)
    {
        var config = new DynamicLevelConfig { LoseThreshold = threshold, LoseStep = step, StartIndex = start };
        // The array holds nothing but nulls, so only its length can matter to the result.
        Assert.Equal(index, new NewGameLogicProvider().GetDynamicFigureSetIndex(attempts, config, new string[sets]));
    }

    /// <summary>
    /// The one entry in the dictionary leaves no choice, so exactly this count of tiles is to be
    /// placed. Goals are not consulted with onlyUncollected off, hence the null.
    /// </summary>
    static TilesCollectFigureProcessor Rule(int count, params TileProbability[] tiles) =>
        new(new Dictionary<int, float> { [count] = 1 }, tiles, onlyUncollected: false, winConditions: null);

    [Fact]
    public void Many_tiles_are_spread_evenly_over_the_figures()
    {
        FigureItem[] bank = [Figure("1"), Figure("111"), Figure("11")];

        Rule(count: 4, new TileProbability(1, Weight: 1)).ProcessFigures(bank, new Random(3), new GameStateVexo());

        Assert.Equal([0], TilesOf(bank[0]));
        // The seed decides which cells are hit, so only the counts are compared. An even split is
        // 2 + 2; filling the three-cell figure first would give 3 + 1.
        Assert.Equal([2, 2], bank[1..].Select(static figure => TilesOf(figure).Count(static id => id == 1)));
    }

    [Fact]
    public void A_few_tiles_go_to_different_figures_but_never_to_a_single_cell()
    {
        FigureItem[] bank = [Figure("1"), Figure("111"), Figure("11")];

        Rule(count: 2, new TileProbability(1, Weight: 1)).ProcessFigures(bank, new Random(3), new GameStateVexo());

        Assert.Equal([0, 1, 1], bank.Select(static figure => TilesOf(figure).Count(static id => id == 1)));
    }

    [Fact]
    public void Figures_never_contain_big_or_unknown_tiles()
    {
        FigureItem[] bank = [Figure("1111")];

        // IDs 600 and 9999 outweigh tile 1 by 2000 to 1, so they would almost surely show up in
        // four cells if they were not left out before the draw.
        Rule(count: 4, new(600, 1000), new(9999, 1000), new(1, 1))
            .ProcessFigures(bank, new Random(1), new GameStateVexo());

        Assert.Equal([1, 1, 1, 1], TilesOf(bank[0]));
    }

    [Fact]
    public void Figures_contain_no_tiles_for_goals_already_reached()
    {
        // Goal 1 is reached with 5 of 5, and tile 400 belongs to no goal, which leaves only tile
        // 2. All four tiles are placed although that goal needs just 3, and the fifth cell stays
        // plain.
        var state = new GameStateVexo();
        state.RecordTileCollection(1, 5);
        var rule = new TilesCollectFigureProcessor(
            new Dictionary<int, float> { [4] = 1 },
            [new(1, 10), new(2, 10), new(400, 5)],
            onlyUncollected: true,
            new() { Collect = new() { [1] = 5, [2] = 3 } });
        FigureItem[] bank = [Figure("11111")];

        rule.ProcessFigures(bank, new Random(1), state);

        Assert.Equal([0, 2, 2, 2, 2], TilesOf(bank[0]).Order());
    }

    [Fact]
    public void Ice_covers_a_special_tile_of_the_level_or_else_a_plain_one()
    {
        (TileProbability[], int)[] cases = [([new(500, 1)], 0), ([new(500, 1), new(3, 0)], 3)];
        // With ice alone in the list, tile 0 lies beneath it. Tile 3 is used as soon as it is
        // listed, even with a weight of 0, which keeps it from being drawn by itself.
        foreach (var (tiles, below) in cases)
        {
            FigureItem[] bank = [Figure("11")];
            Rule(count: 1, tiles).ProcessFigures(bank, new FakeRandom(0.5), new GameStateVexo());
            var ice = Assert.IsType<IceTileData>(bank[0].Sockets![0, 0].OverlayTileData);
            Assert.Equal(below, bank[0].Sockets![0, 0].TileData!.Id);

            Assert.True(ice.IsAlive);
            ice.IsAlive = false;   // must not affect the next one
        }
    }

    [Fact]
    public void A_level_survives_a_JSON_round_trip()
    {
        var text = Resources.Text("Levels/Gems")!;
        var level = JSON.Deserialize<Level<IGameLogicComponentsProvider>>(text)!;
        var again = JSON.Deserialize<Level<IGameLogicComponentsProvider>>(JSON.Serialize(level))!;

        // Compares two serialized texts rather than the file, whose formatting may differ. Data
        // lost in the first read would be missing from both, which is why the number of tile
        // probabilities is checked as well.
        Assert.Equal(JSON.Serialize(level), JSON.Serialize(again));
        Assert.Equal(2, ((NewGameLogicProvider)again.Config!).TileProbabilities.Length);
    }

    [Fact]
    public void The_sample_levels_use_every_tile_type_and_start_without_full_rows_or_columns()
    {
        Show();
        HashSet<TileType> kinds = [];
        foreach (var name in SampleLevels.Names)
        {
            var file = Resources.Text($"Levels/{name}")!;
            var level = JSON.Deserialize<Level<IGameLogicComponentsProvider>>(file)!;
            // The board is shared by all samples, and a layout skips occupied cells, so leftovers
            // would hide tiles of the next level.
            Board.Clear();
            level.Config!.CreateNewGameProcessor()[0].PrepareBoard(Board, new(1));

            foreach (var cell in Board.Sockets)
            {
                foreach (var tile in cell.Data.TilesData)
                {
                    if (tile is not null) kinds.Add(tile.Type);
                }
            }
            Assert.Empty(CellsToClear());
        }

        // A set has no order of its own, so it is sorted to match the enum's values. A tile type
        // that no sample uses makes this fail.
        Assert.Equal(Enum.GetValues<TileType>(), kinds.Order());
        AssertNothingFailed();
    }

    [Fact]
    public void Generated_debug_levels_are_not_won_at_the_start()
    {
        Show();
        GameLogic.ScoreMode[] modes =
            [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect, GameLogic.ScoreMode.Basic];
        foreach (var mode in modes)
        {
            var rules = (NewGameLogicProvider)AbstractGameLogicComponentsProvider.CreateDebugConfig(mode);
            if (mode != GameLogic.ScoreMode.Basic) Assert.Equal(mode, rules.GetModeVariant());

            Board.Clear();
            foreach (var rule in rules.CreateNewGameProcessor())
            {
                // Each rule gets its own generator from the level's seed, so its draws do not
                // depend on the rules before it.
                rule.PrepareBoard(Board, new SerializableRandom(rules.Seed));
            }
            // The state is new, without score or collected tiles. As TrueForAll is true for an
            // empty list, a level without win processors fails here too.
            Assert.False(rules.CreateWinProcessors().TrueForAll(static rule => rule.IsWinRequirementsMet(new())));
        }
    }
}
