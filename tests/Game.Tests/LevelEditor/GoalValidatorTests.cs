/*
 * Builds small levels in memory and compares the validator's answer with the expected warning,
 * where null means that there is no problem. FindProblem assembles a level from a score, goals and
 * the tiles on the board; tests that need other settings build the level themselves. No game or
 * editor is started, so the constructor loads the tile definitions that the lookups by ID need.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

/// <summary>The warnings that a designer gets about goals that are missing or cannot be reached.</summary>
public sealed class GoalValidatorTests : GameTest
{
    const int Gem = 4;
    const int OtherGem = 5;
    const int Bush = 100;
    const int LetterBox = 200;
    const int Unknown = 9999;

    public GoalValidatorTests()
    {
        GameResources.Register();
        TilesConfig.Initialize();
    }

    /// <summary>
    /// Each ID becomes one cell holding that tile, so repeating an ID adds further copies. Without
    /// arguments, the level has an empty board and no goals.
    /// </summary>
    static string? FindProblem(int score = 0, Dictionary<int, int>? goals = null, params IEnumerable<int> tilesOnBoard)
    {
        var cells = tilesOnBoard.Select(static id => new SocketTiles().SetTile(TilesConfig.GetTileById(id)!));
        NewGameLogicProvider level = new() { WinConditions = new() { ScoreToWin = score, Collect = goals ?? [] } };
        level.BoardStart.Layout = new(cells);
        return GoalValidator.FindProblem(level);
    }

    [Fact]
    public void A_level_needs_a_goal()
    {
        // With a score of 0 and nothing to collect, the goals are met before the first move.
        Assert.Contains("won immediately", FindProblem(score: 0));
        Assert.Null(FindProblem(score: 50));
    }

    [Fact]
    public void The_board_needs_a_gem_for_each_that_is_to_be_collected()
    {
        Dictionary<int, int> goals = new() { [Gem] = 3 };
        Assert.Contains("Gem ID: 4", FindProblem(goals: goals, tilesOnBoard: [Gem, Gem]));
        Assert.Null(FindProblem(goals: goals, tilesOnBoard: [Gem, Gem, Gem]));
        Assert.Null(FindProblem(score: 50, goals, tilesOnBoard: [Gem, Gem, Gem]));
    }

    [Fact]
    public void Each_kind_of_gem_to_be_collected_must_be_available()
    {
        Dictionary<int, int> goals = new() { [Gem] = 3, [OtherGem] = 1 };
        Assert.Contains("Gem ID: 5", FindProblem(goals: goals, tilesOnBoard: [Gem, Gem, Gem]));
    }

    [Fact]
    public void Gems_can_also_arrive_with_new_figures()
    {
        // Gems arrive if both the chance and the weight are above zero: 0.5 with weight 1 suffices
        // for three gems, while a zero in either place leaves the goal out of reach.
        Assert.Null(FindProblemWithoutBoard(gemsPerBank: 0.5f, weight: 1));
        Assert.Contains("Gem ID: 4", FindProblemWithoutBoard(gemsPerBank: 0.5f, weight: 0));
        Assert.Contains("Gem ID: 4", FindProblemWithoutBoard(gemsPerBank: 0, weight: 1));

        static string? FindProblemWithoutBoard(float gemsPerBank, int weight) => GoalValidator.FindProblem(new()
        {
            WinConditions = new() { Collect = new() { [Gem] = 3 } },
            SpecialTilesChance = gemsPerBank,
            TileProbabilities = [new(Gem, weight)],
        });
    }

    [Fact]
    public void Each_bush_has_three_apples()
    {
        // One bush yields 3 apples, which covers a goal of 3 but not one of 4.
        Assert.Null(FindProblem(goals: new() { [Bush] = 3 }, tilesOnBoard: [Bush]));
        Assert.Contains("AppleBush ID: 100", FindProblem(goals: new() { [Bush] = 4 }, tilesOnBoard: [Bush]));
    }

    [Fact]
    public void A_letter_box_never_runs_out_of_letters() =>
        Assert.Null(FindProblem(goals: new() { [LetterBox] = 200 }, tilesOnBoard: [LetterBox]));

    [Fact]
    public void Unknown_tiles_are_reported() =>
        Assert.Contains("9999", FindProblem(goals: new() { [Unknown] = 3 }));

    /// <summary>The editor checks the goals several times a second.</summary>
    [Fact]
    public void Unknown_tiles_on_the_board_cause_no_errors()
    {
        // The layout is read from JSON because FindProblem needs a known tile for each cell. The
        // first cell holds the one gem required, so the unknown tile in the second must not lead
        // to a warning.
        const string layout = """{ "board": [{ "4": {} }, { "9999": {} }] }""";
        NewGameLogicProvider level = new() { WinConditions = new() { Collect = new() { [Gem] = 1 } } };
        level.BoardStart.Layout = JSON.Deserialize<BoardStart.LayoutData>(layout)!;
        Assert.Null(GoalValidator.FindProblem(level));
        AssertNothingFailed();
    }
}
