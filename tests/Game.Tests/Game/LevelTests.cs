/*
 * Tests how a level's JSON becomes the rules of a game: its goals, the tiles on the starting
 * board, the special tiles in the figures and the help after lost attempts. Read turns a piece of
 * JSON into an initialised NewGameLogicProvider, whose processors are then run directly on a board
 * or a bank. Tests of the figure rules skip the JSON and build a TilesCollectFigureProcessor
 * through Rule, often with a FakeRandom to fix the draws. The sample levels and the generated
 * debug levels are finally checked as a whole.
 */
namespace Zorvane.Game.Tests;

public sealed class LevelTests : BoardTest
{
    const string LevelId = "tested";

    // Tile IDs
    const int Plain = 0;
    const int Gem = 1;
    const int OtherGem = 2;
    const int Blocker = 400;
    const int Ice = 500;
    const int Big = 600;
    /// <summary>
    /// An ID without a tile type, for the tests that such entries are skipped.
    /// </summary>
    const int Unknown = 9999;

    public LevelTests()
    {
        // Comes before the tile configuration, which is initialised from the registered resources.
        GameResources.Register();
        TilesConfig.Initialize();
    }

    /// <summary>
    /// Fails if the JSON yields another kind of rules. Initialize ties the rules to LevelId, the ID
    /// under which ReadAfterTwoAttempts records its attempts.
    /// </summary>
    static NewGameLogicProvider Read(string json)
    {
        var rules = Assert.IsType<NewGameLogicProvider>(JSON.Deserialize<IGameLogicComponentsProvider>(json));
        rules.Initialize(LevelId, GameLogic.GameMode.Journey, levelConfigId: 1);
        return rules;
    }

    static FigureItem Figure(string shape) => new(0, shape);

    /// <summary>
    /// Lists the tile IDs in the order of the cell array, with -1 for a cell without a tile, so
    /// that an empty cell is not mistaken for a plain tile with ID 0.
    /// </summary>
    static int[] TilesOf(FigureItem figure) =>
        [.. figure.Sockets!.Cast<SocketData>().Select(static cell => cell.TileData?.Id ?? -1)];

    static int CountGems(FigureItem figure) => TilesOf(figure).Count(static id => id == Gem);

    /// <summary>Draws the minimum from an integer range, and cycles through the given values for fractions.</summary>
    sealed class FakeRandom(params double[] values) : Random
    {
        /// <summary>
        /// Index of the next fraction. The modulo starts over at the end: with the values 0.27 and
        /// 0.5, the third draw is 0.27 again.
        /// </summary>
        int drawn;
        public override int Next(int minValue, int maxValue) => minValue;
        public override double NextDouble() => values[drawn++ % values.Length];
    }

    /// <summary>
    /// A target of 0 points is no goal, so 9000 points do not help while a gem is missing. With
    /// both goals set, the mode is TargetScore, yet 500 points with two of three gems do not win.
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
        var rules = Read($$"""{"board_start":{},"win_conditions":{{goals}}}""");
        var state = new GameStateVexo { Score = score };
        state.RecordTileCollection(5, gems);

        Assert.Equal(mode, rules.GetModeVariant());
        // TrueForAll also holds for an empty list, so the cases that expect false show as well
        // that a rule was created.
        Assert.Equal(won, rules.CreateWinProcessors().TrueForAll(rule => rule.IsWinRequirementsMet(state)));
    }

    /// <summary>Places the tiles of a layout, which lists the cells row by row from the top left.</summary>
    void PrepareBoard(string layout) =>
        Read($$"""{ "board_start": { "layout": { "board": [{{layout}}] } } }""")
            .CreateNewGameProcessor()[0].PrepareBoard(Board, new(1));

    [Fact]
    public void The_layout_fills_the_board_row_by_row_from_the_top_left()
    {
        Show();
        PrepareBoard("""
            {"1":{}}, {}, {}, {"100":{"clears":2}}, {}, {}, {}, {}, {},
            {"0":{},"500":{}}
            """);

        // Entry i goes to x = i % 9 and y = 8 - i / 9: entry 0 to (0, 8), entry 3 to (3, 8) and
        // entry 9 to (0, 7). Empty entries leave their cells free but still count.
        Assert.Equal([new(0, 7), new(0, 8), new(3, 8)], FilledCells().OrderBy(static at => (at.X, at.Y)));
        var field = Board.GetFieldData();
        Assert.Equal(Gem, field.GetSocketData(new(0, 8)).TileData!.Id);
        Assert.Equal(2, Assert.IsType<AppleBushTileData>(field.GetSocketData(new(3, 8)).TileData).ClearsLeft);
        Assert.Equal(Plain, field.GetSocketData(new(0, 7)).TileData!.Id);
        // An entry may name two tiles for one cell; the ice then lies over the plain tile.
        Assert.IsType<IceTileData>(field.GetSocketData(new(0, 7)).OverlayTileData);
    }

    [Fact]
    public void The_layout_skips_occupied_cells_unknown_tiles_and_big_tiles_beyond_the_edge()
    {
        Show();
        var occupied = new Coord(0, 8);
        // Puts a plain tile where the layout has a gem. The tile that was there first stays.
        Fill(occupied);

        // The unknown tile would go to (1, 8). The big tile belongs to the last column, where its
        // second column would lie outside the board, so it is dropped entirely and leaves no part
        // behind.
        PrepareBoard("""
            {"1":{}}, {"9999":{}}, {}, {}, {}, {}, {}, {}, {"600":{}},
            {"1":{}}
            """);

        Assert.Equal(Plain, Board.GetFieldData().GetSocketData(occupied).TileData!.Id);
        Assert.Equal([new(0, 7), occupied], FilledCells().OrderBy(static at => (at.X, at.Y)));
    }

    [Fact]
    public void A_tutorial_is_available_for_ice_on_the_board()
    {
        var rules = Read("""{"board_start":{"layout":{"board":[{"0":{},"500":{}}]}}}""");
        Assert.Contains("tile_500", rules.GetAvailableForTutorialMechanics());
    }

    /// <summary>In this level, each attempt adds 20 % to the score and to the number of special tiles.</summary>
    static NewGameLogicProvider ReadAfterTwoAttempts()
    {
        // Records the attempts under the ID that Read uses. The multipliers must follow this total
        // and not the session count, which is reset next.
        for (var i = 0; i < 2; i++) GameLevelStatsManager.Instance.SetGameFinished(LevelId);
        GameLevelStatsManager.Instance.ResetSessionLevelAttempts();   // as when the player returns the next day
        return Read("""
            {"board_start":{},"special_tiles_chance":0.5,"special_multiplier":0.2,
              "tile_probabilities":[{"id":1,"weight":1}]}
            """);
    }

    /// <summary>
    /// The factors are multiplied, not added: two attempts give 1.44, not 1.4. The tolerance allows
    /// for float rounding.
    /// </summary>
    [Fact]
    public void Each_attempt_raises_the_score_multiplier() =>
        Assert.Equal(1.2f * 1.2f, ReadAfterTwoAttempts().GetScoreMultiplier(), 0.001f);

    /// <summary>
    /// After two attempts, each bank has 0.5 × 1.2 × 1.2 = 0.72 gems on average: none if the draw is below 0.28,
    /// otherwise one.
    /// </summary>
    [Theory]
    [InlineData(0.27, 0)]
    [InlineData(0.29, 1)]
    public void Each_attempt_raises_the_number_of_special_tiles(double draw, int gems)
    {
        FigureItem[] bank = [Figure("11"), Figure("11"), Figure("11")];
        var rule = Assert.Single(ReadAfterTwoAttempts().CreateFigureRules());

        // The first value decides how many gems the bank gets; 0.5 serves the draw after it, and
        // then both repeat.
        rule.ProcessFigures(bank, new FakeRandom(draw, 0.5), new GameStateVexo());

        Assert.Equal(gems, bank.Sum(CountGems));
    }

    /// <summary>
    /// Attempts count from the threshold on, the third included. With 4 attempts, two steps of 0.5
    /// are added to the start index 1, which gives 2. With 20 attempts the sum is 1 + 9 = 10, which
    /// is limited to the last index, 3.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(4, 2)]
    [InlineData(20, 3)]   // the last of the four sets
    public void Figures_can_get_easier_with_every_second_lost_attempt(int attempts, int figureSet)
    {
        DynamicLevelConfig config = new() { LoseThreshold = 3, LoseStep = 0.5f, StartIndex = 1 };
        Assert.Equal(figureSet, new NewGameLogicProvider().GetDynamicFigureSetIndex(attempts, config, new string[4]));
    }

    /// <summary>
    /// One attempt is below the threshold of 2 and leaves the start index. With 3 attempts, the
    /// second and third count a full step each, which gives 2.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    public void Figures_can_get_easier_with_every_lost_attempt(int attempts, int figureSet)
    {
        DynamicLevelConfig config = new() { LoseThreshold = 2, LoseStep = 1, StartIndex = 0 };
        Assert.Equal(figureSet, new NewGameLogicProvider().GetDynamicFigureSetIndex(attempts, config, new string[5]));
    }

    /// <summary>Creates the rule that puts special tiles into each new bank.</summary>
    static TilesCollectFigureProcessor Rule(int count, params TileProbability[] tiles) =>
        new(new Dictionary<int, float> { [count] = 1 }, tiles, onlyUncollected: false, winConditions: null);

    [Fact]
    public void Many_tiles_are_spread_evenly_over_the_figures()
    {
        // The larger figures have five cells for four gems. Two each is the even split, although
        // the figure of three cells could take a third one.
        FigureItem[] bank = [Figure("1"), Figure("111"), Figure("11")];

        Rule(count: 4, new TileProbability(Gem, Weight: 1)).ProcessFigures(bank, new Random(3), new GameStateVexo());

        Assert.Equal([Plain], TilesOf(bank[0]));
        Assert.Equal(2, CountGems(bank[1]));
        Assert.Equal(2, CountGems(bank[2]));
    }

    [Fact]
    public void A_few_tiles_go_to_different_figures_but_never_to_a_single_cell()
    {
        FigureItem[] bank = [Figure("1"), Figure("111"), Figure("11")];

        Rule(count: 2, new TileProbability(Gem, Weight: 1)).ProcessFigures(bank, new Random(3), new GameStateVexo());

        // Each larger figure gets one gem, so both must not end up in the same figure, and the
        // single cell stays plain.
        Assert.Equal([0, 1, 1], bank.Select(CountGems));
    }

    [Fact]
    public void Figures_never_contain_big_or_unknown_tiles()
    {
        // Four tiles for four cells: each cell must be a gem. The excluded tiles have a thousand
        // times its weight, so a filter that let them through would almost certainly show.
        FigureItem[] bank = [Figure("1111")];

        Rule(count: 4, new(Big, Weight: 1000), new(Unknown, Weight: 1000), new(Gem, Weight: 1))
            .ProcessFigures(bank, new Random(1), new GameStateVexo());

        Assert.Equal([Gem, Gem, Gem, Gem], TilesOf(bank[0]));
    }

    [Fact]
    public void Figures_contain_no_tiles_for_goals_already_reached()
    {
        var state = new GameStateVexo();
        // Meets the goal of five, so this gem must no longer be dealt. The blocker belongs to no
        // goal and is left out too, which leaves the other gem for all four tiles and one plain
        // cell.
        state.RecordTileCollection(Gem, 5);
        var rule = new TilesCollectFigureProcessor(
            new Dictionary<int, float> { [4] = 1 },
            [new(Gem, Weight: 10), new(OtherGem, Weight: 10), new(Blocker, Weight: 5)],
            onlyUncollected: true,
            new() { Collect = new() { [Gem] = 5, [OtherGem] = 3 } });
        FigureItem[] bank = [Figure("11111")];

        rule.ProcessFigures(bank, new Random(1), state);

        Assert.Equal([Plain, OtherGem, OtherGem, OtherGem, OtherGem], TilesOf(bank[0]).Order());
    }

    /// <summary>Deals a bank of a level whose figures contain ice, and returns the cell with the ice.</summary>
    static SocketData DealIce(params TileProbability[] otherTiles)
    {
        FigureItem[] bank = [Figure("11")];
        Rule(count: 1, [new(Ice, Weight: 1), .. otherTiles])
            .ProcessFigures(bank, new FakeRandom(0.5), new GameStateVexo());
        // FakeRandom returns the lower end of every integer range, so the ice lands in the first
        // cell.
        var cell = bank[0].Sockets![0, 0];
        Assert.IsType<IceTileData>(cell.OverlayTileData);
        return cell;
    }

    [Fact]
    public void Ice_covers_a_special_tile_of_the_level_or_else_a_plain_one()
    {
        // A weight of 0 keeps the gem from being drawn by itself, but it still belongs to the
        // level and is used under the ice.
        Assert.Equal(Gem, DealIce(new TileProbability(Gem, Weight: 0)).TileData!.Id);
        Assert.Equal(Plain, DealIce().TileData!.Id);
    }

    [Fact]
    public void Clearing_ice_does_not_affect_other_ice()
    {
        // Marks the ice of one deal as gone. The next deal must create its own tile instead of
        // handing out a shared one.
        DealIce().OverlayTileData!.IsAlive = false;
        Assert.True(DealIce().OverlayTileData!.IsAlive);
    }

    [Fact]
    public void A_level_survives_a_JSON_round_trip()
    {
        var text = Resources.Text("Levels/Gems")!;
        var level = JSON.Deserialize<Level<IGameLogicComponentsProvider>>(text)!;
        // Compares two serialised forms rather than the shipped text, whose layout and omitted
        // defaults need not match.
        var again = JSON.Deserialize<Level<IGameLogicComponentsProvider>>(JSON.Serialize(level))!;

        Assert.Equal(JSON.Serialize(level), JSON.Serialize(again));
        // The comparison above would also pass if both forms had lost the same data, so this
        // checks that the list was really read.
        Assert.Equal(2, ((NewGameLogicProvider)again.Config!).TileProbabilities.Length);
    }

    void PrepareSampleLevel(string name)
    {
        // Several levels may be prepared on one board, and a layout skips occupied cells, so tiles
        // of the previous level would keep their places.
        Board.Clear();
        var level = JSON.Deserialize<Level<IGameLogicComponentsProvider>>(Resources.Text($"Levels/{name}")!)!;
        level.Config!.CreateNewGameProcessor()[0].PrepareBoard(Board, new(1));
    }

    [Fact]
    public void The_sample_levels_use_every_tile_type()
    {
        Show();
        HashSet<TileType> types = [];
        foreach (var name in SampleLevels.Names)
        {
            PrepareSampleLevel(name);
            // A cell may lack a tile or an overlay; OfType drops the null entries.
            var tiles = Board.Sockets.SelectMany(static cell => cell.Data.TilesData).OfType<BaseTileData>();
            types.UnionWith(tiles.Select(static tile => tile.Type));
        }

        // Both sequences are in ascending order, so they match only if every type occurs. A new
        // TileType therefore needs a place in one of the sample levels.
        Assert.Equal(Enum.GetValues<TileType>(), types.Order());
        AssertNothingFailed();
    }

    public static TheoryData<string> SampleLevelNames => [.. SampleLevels.Names];

    [Theory, MemberData(nameof(SampleLevelNames))]
    public void Sample_levels_start_without_full_rows_or_columns(string name)
    {
        Show();
        PrepareSampleLevel(name);
        // A row or column that is full from the start would be due for clearing before the player
        // has made a move.
        Assert.Empty(CellsToClear());
    }

    [Theory]
    [InlineData(GameLogic.ScoreMode.TargetScore)]
    [InlineData(GameLogic.ScoreMode.TilesCollect)]
    public void Generated_debug_levels_have_the_requested_goal(GameLogic.ScoreMode mode)
    {
        var rules = (NewGameLogicProvider)AbstractGameLogicComponentsProvider.CreateDebugConfig(mode);
        Assert.Equal(mode, rules.GetModeVariant());
    }

    [Theory]
    [InlineData(GameLogic.ScoreMode.TargetScore)]
    [InlineData(GameLogic.ScoreMode.TilesCollect)]
    [InlineData(GameLogic.ScoreMode.Basic)]
    public void Generated_debug_levels_are_not_won_at_the_start(GameLogic.ScoreMode mode)
    {
        Show();
        var rules = (NewGameLogicProvider)AbstractGameLogicComponentsProvider.CreateDebugConfig(mode);
        foreach (var rule in rules.CreateNewGameProcessor())
        {
            // Runs every start processor with the level's own seed, since the generated board may
            // be part of what decides whether the level is won.
            rule.PrepareBoard(Board, new SerializableRandom(rules.Seed));
        }
        // Checked against a new state without score or collected tiles. This also requires at
        // least one win rule in each mode, Basic included, because an empty list would count as
        // won.
        Assert.False(rules.CreateWinProcessors().TrueForAll(static rule => rule.IsWinRequirementsMet(new())));
    }
}
