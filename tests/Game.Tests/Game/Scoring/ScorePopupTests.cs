/*
 * Plays prepared classic games and levels and reads the words and points that pop up after each
 * move. A test sets the best scores, opens a board with three chosen figures, drags them by slot
 * number and compares the non-empty labels of the popups on the scene. Best scores are set before
 * the game opens, and time is advanced explicitly, so a popup stays readable until a test runs the
 * host long enough for it to vanish.
 */
namespace Zorvane.Game.Tests;

/// <summary>
/// A placed tile earns 1 point, a clear 18, each further clear of the same move 10 more, and each earlier move of a
/// streak 6.
/// </summary>
public sealed class ScorePopupTests : GameTest
{
    /// <summary>
    /// The top line is row 8 and the last is row 0, so the nearly full rows are 4, 3 and 2. The
    /// first lacks columns 3 to 5, the other two only column 4.
    /// </summary>
    const string ThreeRows = """
        .........
        .........
        .........
        .........
        ###...###
        ####.####
        ####.####
        .........
        .........
        """;

    public ScorePopupTests()
    {
        Program.Start();
    }

    static ScoreChangingView[] Popups => [.. Scene.FindAll<ScoreChangingView>()];

    /// <summary>
    /// Labels without text are skipped because a popup may leave some of its labels empty, as it
    /// does when a move earns no announcement.
    /// </summary>
    static IEnumerable<string> Words =>
        from popup in Popups
        from text in popup.GetAllInChildren<TextLabel>()
        where text.Text.Length > 0
        select text.Text;

    /// <summary>
    /// A beaten record would put its own words in the popup, so the limits lie far above the scores
    /// reached here.
    /// </summary>
    static void KeepRecordsOutOfReach() =>
        PreparedGame.SetBestScores(allTime: 9000, today: 9000, week: 9000, month: 9000, year: 9000);

    void Open(int score, string board, params string[] figures)
    {
        PreparedGame.OpenClassic(score, board, figures);
        Host.Run(1.5);
    }

    /// <summary>
    /// The column and row name the lower left cell of the figure's bounding box: "111\n010" at
    /// column 3, row 3 fills columns 3 to 5 of row 4 and column 4 of row 3.
    /// </summary>
    void Place(int figure, int column, int row) =>
        Player.Drag(Player.Game.figureControllers[figure], new(column, row));

    [Fact]
    public void Each_clear_shows_a_popup_that_replaces_the_previous_one()
    {
        KeepRecordsOutOfReach();
        Open(score: 100, """
            .##.#.##.
            ###.#.###
            ###.#.###
            ...###...
            ####.####
            ####.####
            ####.####
            ....#....
            ....#....
            """, "1", "1", "1\n1\n1");

        Place(figure: 0, column: 0, row: 8);   // completes the upper left box
        Assert.Equal(["+19"], Words);

        // 1 for the tile, 18 for the box and 6 for the one earlier clearing move make 25.
        Place(figure: 1, column: 8, row: 8);   // completes the upper right box
        Assert.Equal(["Streak ×2", "+25"], Words);

        Place(figure: 2, column: 4, row: 2);   // completes three rows, a column and a box
        Assert.Equal(["Combo ×5", "+145"], Words);   // 3 + 5 × 18 + 4 × 10 + 2 × 6

        Host.Run(1);
        Assert.Empty(Popups);
    }

    [Fact]
    public void A_combo_in_a_level_without_a_score_is_announced_without_points()
    {
        const int apple = 100;
        // Marks this tile's tutorial as seen before the level opens, so that it does not come
        // between the test and its move.
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.GetTutorialKeyForTile(apple));
        PreparedGame.OpenLevel("Orchard", new(), ThreeRows, "111\n010", "1", "1");
        Host.Run(3);
        Place(0, 3, 3);
        Assert.Equal(["Combo ×2"], Words);
    }

    [Fact]
    public void A_beaten_record_is_celebrated_once_even_if_the_game_is_resumed()
    {
        PreparedGame.SetBestScores(allTime: 9000, today: 90, week: 110, month: 9000, year: 9000);
        Open(score: 100, ThreeRows, "111\n010", "1", "11");

        // The move earns 4 + 2 × 18 + 10 = 50 and lifts the score from 100 to 150, past the week's
        // 110 but not the month's 9000.
        Place(figure: 0, column: 3, row: 3);   // completes two rows
        Assert.Equal(["Best this week!", "+50"], Words);

        Place(figure: 1, column: 4, row: 2);   // completes the last row
        Assert.Equal(["Streak ×2", "+25"], Words);

        Player.CloseUntil<ILobbyScreen>(wait: 2);
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: false, ScreenNames.LobbyScreen);
        Host.Run(1);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);   // the goal is only shown in new games

        Host.Run(1);
        Place(figure: 2, column: 0, row: 0);
        // The first slot was emptied earlier, so a figure in it proves that the third one landed
        // and a new set was dealt. Without this check, a failed drop would also show no words.
        Assert.True(Player.Game.figureControllers[0].FigureItem is not null);
        Assert.Empty(Words);
    }

    [Theory]
    [InlineData(0, 4)]   // at the left edge of the board
    [InlineData(7, 4)]   // at the right edge
    [InlineData(4, 8)]   // at the top edge
    public void A_popup_stays_on_the_screen_and_does_not_cover_the_score(int column, int row)
    {
        const int score = 100;
        PreparedGame.SetBestScores(allTime: 9000, today: 9000, week: score + 1, month: 9000, year: 9000);
        // The figure is two cells wide, so column 7 makes it touch the right edge. Its two points
        // lift 100 to 102, just above the week's 101.
        Open(score, PreparedGame.EmptyBoard, "11", "1", "1");

        Place(figure: 0, column, row);   // beats the record of the week, which shows a popup
        Host.Run(0.5);

        var screen = Player.Game.Rectangle.WorldArea();
        var cells = Player.Game.FieldController.gridContainer.WorldArea();
        var labels = Assert.Single(Popups).GetAllInChildren<TextLabel>();
        var text = labels.First(static label => label.Text.Length > 0).Rectangle.WorldArea();
        // The upper limit subtracts the label's width, so the whole text has to fit, not just its
        // left edge.
        Assert.InRange(text.X, screen.X, screen.X + screen.Width - text.Width);
        Assert.True(text.Y + text.Height < cells.Y + cells.Height + 0.01f);
    }

    [Fact]
    public void A_move_without_a_clear_or_record_shows_no_popup_and_ends_the_streak()
    {
        PraiseEachClear();
        KeepRecordsOutOfReach();
        Open(score: 100, ThreeRows, "111", "1", "1");

        Place(figure: 0, column: 3, row: 4);   // completes a row
        Assert.Equal(["Nice!", "+21"], Words);

        // Lets the first popup disappear, as it would otherwise still be found after the next
        // move.
        Host.Run(1.5);
        Place(figure: 1, column: 0, row: 0);
        Assert.Empty(Popups);

        Place(figure: 2, column: 4, row: 3);   // completes another row
        // 1 + 18 = 19: the 6 points for a streak are missing because the move in between cleared
        // nothing.
        Assert.Equal(["Nice!", "+19"], Words);
    }

    /// <summary>By default, only some clears are praised, chosen at random.</summary>
    static void PraiseEachClear()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            { "badges_config": {
                "scores_badge": { "show_on_clearing": true }, "flavour_text": { "on_clear_probability": 1 } } }
            """);
        // The empty result follows the overrides and brings no values of its own. Callers do both
        // before they open a game.
        SDK.RemoteConfig.NewValuesFetched([]);
    }
}
