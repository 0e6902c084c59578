/*
 * Follows the game screen through its life: opening, pausing behind menus, restarting, leaving for
 * the lobby and resuming. The constructor starts the program and clicks "Play", so each test
 * begins in a running classic game and moves on by clicks, Escape or direct calls to the
 * navigation. Results are read from the current screen, its controller and the saved state. A
 * replaced or closed game has to be kept in a local variable, because the shortcuts return
 * whichever one is open now.
 */
namespace Zorvane.Game.Tests;

public sealed class GameScreenTests : GameTest
{
    public GameScreenTests()
    {
        Program.Start();
        Player.Click("Play");
    }

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;
    static UIScreenWithoutIntent CurrentScreen => RunningGame.CurrentScreen;

    [Fact]
    public void A_replaced_game_stays_until_it_is_covered_and_no_longer_saves_its_state()
    {
        // Gives the old game three moves, so that its state can be told apart from the new one's.
        for (var i = 0; i < 3; i++) Assert.True(Player.Move());
        var replaced = (GameScreen)CurrentScreen;

        Navigation.PushNewGame(replaced.GetIntentForRestart(null), "", null, skipOfflineBlockCheck: true);
        Host.Frames(3);
        Assert.True(replaced.Alive());

        // Sent while both games exist. If the old one still saved, its three moves could replace
        // the empty state of its successor.
        Host.SetState(focused: false, paused: false);   // makes the games save their state
        Host.Run(1);
        Assert.False(replaced.Alive());
        var saved = ((GameScreen)CurrentScreen).GameController.GetState()!;
        Assert.Equal(0, saved.Moves);
        Assert.DoesNotContain("TileData\":{", Corvantis.JSON.Serialize(saved.FieldData));   // no tiles on the board
    }

    [Fact]
    public void A_game_can_be_closed_before_it_is_initialised()
    {
        RunningGame.OpenClassic();
        // No frame runs between opening and closing, so the game has had no chance to initialise.
        // The time that follows would expose work that still arrives for it.
        _ = Navigation.Pop(animated: false);
        Host.Run(0.5);
        AssertNothingFailed();
    }

    [Fact]
    public void Escape_leads_from_the_settings_to_the_game_and_from_there_to_the_lobby()
    {
        var game = (GameScreen)CurrentScreen;
        Player.Click("Menu");
        Assert.False(game.GameController.EnabledState.Value);

        PressEscape();
        Assert.Same(game, CurrentScreen);
        Assert.True(game.GameController.EnabledState.Value);

        PressEscape();
        // A single entry shows that the game was removed from the stack and not merely covered by
        // the lobby.
        Assert.IsType<HomeScreen>(Assert.Single(Navigation.Stack));
    }

    [Fact]
    public void Cancelling_the_new_game_popup_returns_to_the_settings()
    {
        var game = (GameScreen)CurrentScreen;
        Player.Click("Menu");
        Player.Click("NewGame");
        Host.Run(1);
        var question = Assert.IsType<PopupStartNewGameScreen>(CurrentScreen);
        Assert.All(question.GetAllInChildren<TextLabel>(), static label => Assert.NotEmpty(label.Text));

        PressEscape();
        Assert.IsType<SettingsScreen>(CurrentScreen);
        // Closing the question must not wake the board, which still lies behind the settings.
        Assert.False(game.GameController.EnabledState.Value);

        PressEscape();
        Assert.Same(game, CurrentScreen);
        Assert.True(game.GameController.EnabledState.Value);
    }

    [Fact]
    public void Restarting_a_resumed_game_requires_confirmation()
    {
        Assert.True(Player.Move());
        // Leaving and clicking "Play" again turns the game into a resumed one with a move already
        // made.
        PressEscape();
        Player.Click("Play");

        Player.Click("Restart");
        Player.Click("No");
        Assert.Equal(1, Player.Game.GetState()!.Moves);
        var seed = Player.Game.GetState()!.Seed;

        Player.Click("Restart");
        Player.Click("Yes");
        Assert.Equal(0, Player.Game.GetState()!.Moves);
        // Read from the game that is open after the restart; an equal seed would mean that the
        // same game had been dealt again.
        Assert.NotEqual(seed, Player.Game.GetState()!.Seed);   // other figures
        Assert.True(Player.Move());
    }

    [Fact]
    public void A_game_flagged_as_first_after_the_tutorial_has_no_restart_button()
    {
        PressEscape();
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: true, "", gameAfterOnboardingTutorial: true);
        Host.Run(1);
        Assert.False(HasRestartButton());

        // The intent comes from the flagged game, so the button appears only if the flag is not
        // carried over to the restart.
        var next = ((GameScreen)CurrentScreen).GetIntentForRestart(null);
        Navigation.PushNewGame(next, "", null, skipOfflineBlockCheck: true);
        Host.Run(1);
        Assert.True(HasRestartButton());

        static bool HasRestartButton() =>
            Scene.FindAll<Button>().Any(static button => button.Object is { Name: "Restart", ActiveInHierarchy: true });
    }

    [Fact]
    public void A_game_resumes_unchanged_after_a_visit_to_the_lobby()
    {
        for (var i = 0; i < 4; i++) Assert.True(Player.Move());
        // Kept as text, which later changes to the state cannot alter and which reveals a
        // difference in any serialised part of the board.
        var before = Corvantis.JSON.Serialize(Player.Game.GetState()!.FieldData);

        PressEscape();
        Player.Click("Play");

        Assert.Equal(4, Player.Game.GetState()!.Moves);
        Assert.Equal(before, Corvantis.JSON.Serialize(Player.Game.GetState()!.FieldData));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_dragged_figure_returns_to_its_slot_when_the_player_leaves_the_game(bool byEscape)
    {
        var game = Player.Game;
        Player.Hold(game.figureControllers[0], new(4, 4));

        if (byEscape) PressEscape();
        else Navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: true);
        Host.Frames(3);
        // The button is released only after the game has been left. That late release must neither
        // place the figure nor count as a move.
        InputFeed.Release();
        Host.Frame();

        Assert.Equal(0, game.GetState()!.Moves);
        Assert.False(game.figureControllers[0].IsEmpty);
        Assert.IsNotType<GameScreen>(CurrentScreen);
    }

    [Fact]
    public void Only_time_spent_at_the_board_counts_as_play_time()
    {
        Assert.True(Player.Move());
        Player.Click("Menu");
        var state = Player.Game.GetState()!;
        // The state object keeps counting, so the starting value is copied out of it here.
        var before = state.GameLength;

        LoseFocusFor(seconds: 0);   // must not restart the timer behind the menu
        Host.Run(10);
        PressEscape();
        Host.Run(5);
        LoseFocusFor(seconds: 10);

        // Only the 5 seconds after the menu has closed should count. Including the 10 behind the
        // menu or the 10 without focus would give at least 15.
        Assert.InRange(state.GameLength - before, 5, 7);   // the second in which the menu closes may count

        void LoseFocusFor(double seconds)
        {
            Host.SetState(focused: false, paused: false);
            Host.Run(seconds);
            Host.SetState(focused: true, paused: false);
        }
    }
}
