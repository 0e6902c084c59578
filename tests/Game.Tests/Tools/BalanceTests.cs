/*
 * Opens the same level in the game and in the balance tool, lets the tool's average player choose
 * the moves, and repeats each of them in the game by dragging. AssertSameInGame compares score,
 * goals, board and figures before each move and once after the last. The helpers prepare both
 * sides alike: StartGame waits for the figure sets and limits the event, OpenInGame imitates
 * earlier losses, and CreateRules passes their number to the tool. Further tests cover levels that
 * are too hard and how level sets are found by name.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using Zorvane.Balance;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>
/// Plays levels in the game and in the balance tool, which has its own implementation of the board, and compares both.
/// </summary>
public sealed class BalanceTests : GameTest
{
    const string Gems = """
        Gems: gem 9, other 4
          *..#.#..*
          .f.....f.
          ..+.x.+..
          #...F...#
          .........
          #..x.x..#
          ..+...+..
          .f.....f.
          *..#.#..*
        """;

    const string Things = """
        Things: apples 5, letters 4, bubbles 12, blossoms 9, toys 5
          BB..a..BB
          BB.ooo.BB
          ...#t#...
          .o.....o.
          l.#.x.#.l
          .o.....o.
          ...#t#...
          BB.ooo.BB
          BB..a..BB
        """;

    const string Score = """
        Score: score 400, gem 5
          ##.....##
          #.......#
          ...*.*...
          .........
          ....x....
          .........
          ...*.*...
          #.......#
          ##.....##
        """;

    /// <summary>Lasts long enough for the large figures to be dealt.</summary>
    const string Hard = "Hard: score 400 ^ = ..#.. ..... ..... ..... .....";

    static GameControllerVexo Game => Playing.Player.Game;
    /// <summary>
    /// Skips empty slots, so positions here match those in the tool's bank, which drops used
    /// pieces. If slots 0 and 2 are filled, bank index 1 means slot 2.
    /// </summary>
    static IEnumerable<FigureController> Slots => Game.figureControllers.Where(static slot => !slot.IsEmpty);

    [Theory]
    [InlineData(Gems, GameLogic.GameMode.Journey, 0)]
    [InlineData(Things, GameLogic.GameMode.BonusLevel, 1)]
    [InlineData(Score, GameLogic.GameMode.DailyChallenge, 2)]
    [InlineData(Hard, GameLogic.GameMode.Journey, 0)]
    public void The_balance_tool_plays_levels_by_the_same_rules_as_the_game(
        string design, GameLogic.GameMode mode, int previousLosses)
    {
        StartGame();
        var level = LevelBank.Read(new StringReader(design))[0];
        OpenInGame(level, mode, previousLosses);
        var rules = CreateRules(level, mode, previousLosses);
        // The fixed seeds for round and player make the same moves come up in each run, so a
        // failure can be repeated.
        var round = new Round(rules, seed: 1);
        var player = new AveragePlayer(new(1));

        // Ends when the goals are reached or the player finds no move, which counts as a loss.
        while (!round.IsWon && player.Choose(round.Board, round.Bank) is { } move)
        {
            // Comparing before each move reveals a difference right after the move that caused it,
            // before later moves blur it.
            AssertSameInGame(rules, round);
            // Has to be looked up before round.Make, which takes the piece out of the bank.
            var slot = Slots.ElementAt(round.Bank.IndexOf(move.Piece));
            var corner = move.Place.Corner;
            // Cells are numbered row by row, so the remainder is the column and the quotient the
            // row. With a side of 9, corner 21 is column 3 in row 2.
            Player.Drag(slot, new(corner % Grid.Side, corner / Grid.Side));
            round.Make(move);
        }

        // The loop compares before moves, so the state after the last one is checked here.
        AssertSameInGame(rules, round);
        Assert.Equal(round.IsWon, Game.FinalResult!.Success);
        AssertNothingFailed();
    }

    /// <summary>A good player could go on playing such a level forever.</summary>
    [Fact]
    public void A_level_whose_goal_cannot_be_reached_is_too_hard()
    {
        StartGame();
        LostLevels.RecordLosses();
        // The board has a single t while the goal asks for 20 toys.
        var level = LevelBank.Read(new StringReader("One toy: toys 20 = ..... ..... ..... ..... ....t"))[0];
        var report = LevelReport.Measure(level, GameLogic.GameMode.Journey, games: 1);
        Assert.True(report.IsTooHard);
    }

    [Theory]
    [InlineData("0")]
    [InlineData("14")]
    [InlineData("2027")]
    public void Only_the_journeys_of_a_year_are_found_by_number(string name)
    {
        var error = Assert.Throws<FileNotFoundException>(() => LevelSet.Find(name, mode: null));
        Assert.Equal($"Levels \"{name}\" not found", error.Message);
    }

    [Fact]
    public void Months_are_found_on_a_system_with_another_calendar()
    {
        StartGame();
        // This culture uses the Persian calendar, in which May 2027 belongs to the year 1406.
        // Reading the name by the current culture would miss the month. The game is started before
        // the switch, so its start is not part of the test.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("fa-IR");
        var levels = LevelSet.Find("2027-05", mode: null).Single().Levels;
        // Compares the levels by content, since they are separate token objects.
        Assert.Equal(LevelBank.Month(new(2027, 5, 1)), levels, JToken.EqualityComparer);
    }

    void StartGame()
    {
        Program.Start();
        // The figure sets arrive some time after the start, and figures cannot be dealt without
        // them.
        WaitFor(static () => ZorvaneConfig.GetFigureSetById("0") is not null);
        RestrictEventToClassicGames();
    }

    /// <summary>
    /// Limits the collection event to classic games, because the balance tool does not simulate the event.
    /// </summary>
    void RestrictEventToClassicGames()
    {
        var events = Scene.Container.Resolve<ICollectionEventsManager>();
        WaitFor(() => events.GetFirstAvailableEvent() is not null);
        var plant = events.GetFirstAvailableEvent()!;
        // The config is replaced by a changed copy on the event that the manager hands out, so
        // this has to happen before a level is opened.
        plant.Config = plant.Config with { AvailableModes = AvailableModeFlags.Classic };
    }

    /// <summary>Returns the level's rules for the balance tool.</summary>
    static Rules CreateRules(JToken level, GameLogic.GameMode mode, int previousLosses)
    {
        LostLevels.RecordLosses();
        return Rules.Create(level, mode, previousLosses);
    }

    void OpenInGame(JToken design, GameLogic.GameMode mode, int previousLosses)
    {
        var level = design.ToObject<Level<IGameLogicComponentsProvider>>()!;
        // The game works out the number of losses from its own statistics, so they are entered one
        // by one under the level's id. The tool simply gets the number.
        for (var i = 0; i < previousLosses; i++)
        {
            GameLevelStatsManager.Instance.SetGameFinished($"sample_{level.Number}");
        }

        // The figures for players who have lost usually come with a journey, but this level belongs to none.
        var rules = (NewGameLogicProvider)level.Config!;
        // Has to be set before the level is opened. The sequence is found by the id of the level's
        // dynamic config, so the design must lead to one.
        rules.EventDynamicLevelConfig = LostLevels.Sequences[rules.DynamicLevelConfig!.Id!];

        RunningGame.OpenLevel(level, mode);
        Host.Run(5);
    }

    static void AssertSameInGame(Rules rules, Round round)
    {
        Assert.Equal(round.Score, Game.Score);

        foreach (var (tile, amount) in rules.Goals)
        {
            // The game counts collected tiles up, while the tool counts the remaining ones down.
            // More may be collected than required: with a goal of 9 and 11 collected, the
            // difference of -2 becomes 0.
            var remaining = Math.Max(0, amount - Game.GetState()!.GetCollectedTilesAmount(tile));
            Assert.Equal(round.Board.GetRemaining(rules.GetGoalNumber(tile)), remaining);
        }

        Assert.Equal(CellsIn(round.Board.FilledCells), CellsInGame(static cell => cell.IsOccupied));
        Assert.Equal(CellsIn(round.Board.OverlaidCells), CellsInGame(static cell => cell.OverlayTile is not null));

        // Zip stops at the shorter side, so without this check a missing or additional figure
        // would go unnoticed.
        Assert.Equal(round.Bank.Count, Slots.Count());
        foreach (var (piece, slot) in round.Bank.Zip(Slots))
        {
            // Turns the game's figure into the tool's form. The first place of both pieces can
            // then be compared cell by cell, regardless of where the figure lies on the screen.
            var inGame = new Piece(slot.FigureItem!, rules.GetGoalNumber);
            Assert.Equal(CellsIn(piece.Places[0].Cells), CellsIn(inGame.Places[0].Cells));
            Assert.Equal(SpecialTilesOf(piece), SpecialTilesOf(inGame));
        }
    }

    static IEnumerable<(int Id, int Cell)> SpecialTilesOf(Piece piece) =>
        piece.SpecialTiles.Select(static special => (special.Tile.Id, special.Cell));

    /// <summary>Returns the numbers of the cells in a bit mask.</summary>
    static IEnumerable<int> CellsIn(UInt128 mask) =>
        Enumerable.Range(0, 128).Where(cell => Grid.Contains(mask, cell));

    /// <summary>
    /// Sorted, because CellsIn yields ascending numbers and the comparison depends on the order.
    /// </summary>
    static IEnumerable<int> CellsInGame(Func<Socket, bool> isIn) =>
        Game.FieldController.Sockets.Where(isIn).Select(static cell => Grid.IndexOf(cell.Coordinate)).Order();
}
