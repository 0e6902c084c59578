namespace Zorvane.Game.Tests;

public sealed class ScorePopupTests : GameTest
{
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

    static IEnumerable<string> Words =>
        from popup in Popups
        from text in popup.GetAllInChildren<TextLabel>()
        where text.Text.Length > 0
        select text.Text;

    void Open(int score, string board, params string[] figures)
    {
        PreparedGame.OpenClassic(score, board, figures);
        Host.Run(1.5);
    }

    void Place(int slot, int x, int y) => Player.Drag(Player.Game.figureControllers[slot], new(x, y));

    [Fact]
    public void Each_clear_shows_a_popup_that_replaces_the_previous_one()
    {
        PreparedGame.SetBestScores(allTime: 9000, 9000, 9000, 9000, 9000);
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

        Place(0, 0, 8);
        Assert.Equal(["+19"], Words);

        Place(1, 8, 8);
        Assert.Equal(["Streak ×2", "+25"], Words);

        Place(2, 4, 2);   // three rows, a column and a box
        Assert.Equal(["Combo ×5", "+145"], Words);

        Host.Run(1);
        Assert.Empty(Popups);
    }

    [Fact]
    public void A_beaten_record_is_celebrated_once_even_if_the_game_is_resumed()
    {
        PreparedGame.SetBestScores(allTime: 9000, 90, 110, 9000, 9000);
        Open(score: 100, ThreeRows, "111\n010", "1", "11");

        Place(0, 3, 3);
        Assert.Equal(["Best this week!", "+50"], Words);

        Place(1, 4, 2);
        Assert.Equal(["Streak ×2", "+25"], Words);

        Player.CloseUntil<ILobbyScreen>(wait: 2);
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: false, ScreenNames.LobbyScreen);
        Host.Run(1);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);   // the goal is only shown in new games

        Host.Run(1);
        Place(2, 0, 0);
        Assert.True(Player.Game.figureControllers[0].FigureItem is not null);
        Assert.Empty(Words);
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(7, 4)]
    [InlineData(4, 8)]
    public void A_popup_stays_on_the_screen_and_does_not_cover_the_score(int column, int row)
    {
        PreparedGame.SetBestScores(allTime: 9000, 9000, 101, 9000, 9000);
        Open(score: 100, PreparedGame.EmptyBoard, "11", "1", "1");

        Place(0, column, row);
        Host.Run(0.5);

        var screen = Player.Game.Rectangle.WorldArea();
        var cells = Player.Game.FieldController.gridContainer.WorldArea();
        var labels = Assert.Single(Popups).GetAllInChildren<TextLabel>();
        var text = labels.First(static label => label.Text.Length > 0).Rectangle.WorldArea();
        Assert.InRange(text.X, screen.X, screen.X + screen.Width - text.Width);
        Assert.True(text.Y + text.Height < cells.Y + cells.Height + 0.01f);
    }

    [Fact]
    public void A_move_without_a_clear_or_record_shows_no_popup_and_ends_the_streak()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            { "badges_config": {
                "scores_badge": { "show_on_clearing": true }, "flavour_text": { "on_clear_probability": 1 } } }
            """);
        SDK.RemoteConfig.NewValuesFetched([]);
        PreparedGame.SetBestScores(allTime: 9000, 9000, 9000, 9000, 9000);
        Open(score: 100, ThreeRows, "111", "1", "1");

        Place(0, 3, 4);
        Assert.Equal(["Nice!", "+21"], Words);

        Host.Run(1.5);
        Place(1, 0, 0);
        Assert.Empty(Popups);

        Place(2, 4, 3);
        Assert.Equal(["Nice!", "+19"], Words);
    }
}
