/*
 * Checks the onboarding of a new player: three lessons on a prepared board, the ways to leave
 * them, the first real game afterwards, and how seen tutorials are saved. Most tests begin with
 * StartAsNewPlayer(), then drag the figure to the target of the current move or call
 * EndTutorial(), and run the host so that animations and screen changes can finish. The last tests
 * use the tutorial manager without starting the game and restart to see what was saved.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class OnboardingTests : GameTest
{
    /// <summary>
    /// This property and the next ones look up their object on each access, so they follow the game
    /// from one screen to the next.
    /// </summary>
    static GameControllerVexo Game => Player.Game;
    static GameTutorialController Tutorial => Scene.Find<GameTutorialController>()!;
    static UIScreenWithoutIntent Screen => RunningGame.CurrentScreen;

    /// <summary>The only figure that the player can use in the lessons.</summary>
    static FigureController Figure => Game.figureControllers[1];

    void StartAsNewPlayer()
    {
        // The order matters: the saved data is wiped first, so the flag set next survives and the
        // start finds no earlier progress.
        Prefs.DeleteAll();
        PrefsEx.SetBool("QRV_SDK_EnableDebugLogs", true);
        Program.Start();
    }

    [Fact]
    public void A_new_player_learns_to_clear_a_row_a_column_and_a_box_before_the_first_game()
    {
        StartAsNewPlayer();
        foreach (var lesson in (string[])["row", "column", "region"])
        {
            Assert.IsType<GameScreenTutorial>(Screen);
            Host.Run(2);
            Assert.Equal(lesson, Scene.Find<GameScreenTutorial>()!.lessonAnimator.Current.Name, ignoreCase: true);

            Player.Drag(Figure, Tutorial.Move!.Target);
            // The figure completes the only tiles on the board, so a correct drop leaves it empty.
            Assert.DoesNotContain(Game.FieldController.Sockets, static cell => cell.IsOccupied);
            // Gives the next lesson time to begin or, after the last one, the first game time to
            // open.
            Host.Run(1.5);
            Assert.Contains(Events, e => e.Event.ArgumentValue == $"onboarding_complete_{lesson}");
        }

        Assert.IsType<GameScreen>(Screen);
        Assert.False(Game.GameIntent.Tutorial);
        // Points from the lessons must not count as a high score.
        Assert.Equal(0, SavesManager.UserInfo.Value.MaxScore);
        AssertNothingFailed();

        // Nothing is deleted before this second start, so the saved completion has to lead to the
        // lobby.
        Restart();
        Program.Start();
        Assert.IsType<HomeScreen>(Screen);
    }

    [Fact]
    public void A_lesson_marks_the_gap_in_its_board_and_accepts_the_figure_only_there()
    {
        StartAsNewPlayer();
        for (var lesson = 1; lesson <= 3; lesson++)
        {
            Host.Run(2);
            // An occupied cell is judged by its tile and an empty one by itself; a scale of one
            // means that the opening animation has ended.
            Assert.All(Game.FieldController.Sockets,
                static cell => Assert.Equal(Vector3.One, (cell.Tile ?? (Component)cell).Rectangle.LocalScale));

            var target = Tutorial.Move!.Target;
            List<Coord> gap = [];
            // Fills the list with the cells that the figure would cover at the target. They are
            // compared with the marked cells as sets, because their order does not matter.
            Game.FieldController.TryFillPlaceFigure(gap, Figure.FigureItem!, target);
            var marked = Game.FieldController.Sockets.Where(static cell => cell.hintImage!.Enabled);
            Assert.Equal(gap.ToHashSet(), marked.Select(static cell => cell.Coordinate).ToHashSet());

            // One cell off the target, the drop must leave both the move and the figure as they
            // were, so that the next drag can still succeed.
            Player.Drag(Figure, target + new Coord(0, 1));
            Assert.True(Tutorial.IsMoveActive, "A drop beside the gap was accepted");
            Assert.False(Figure.IsEmpty);

            Player.Drag(Figure, target);
            Assert.False(Tutorial.IsMoveActive);
            Host.Run(1.5);
        }
        AssertNothingFailed();
    }

    [Fact]
    public void The_progress_of_events_is_hidden_to_keep_the_focus_on_the_tutorial()
    {
        StartAsNewPlayer();
        Assert.False(Scene.Find<CollectionEventsProgressView>()!.Object.ActiveInHierarchy);
    }

    [Fact]
    public void The_tutorial_can_be_skipped_after_confirmation()
    {
        StartAsNewPlayer();

        PressEscape();
        ((SimplePopup)Screen).NoButtonClicked();
        Host.Run(1);
        Assert.IsType<GameScreenTutorial>(Screen);
        Assert.False(ZorvaneTutorialManager.OnboardingTutorialCompleted);

        PressEscape();
        ((SimplePopup)Screen).YesButtonClicked();
        Host.Run(1);
        // The whole list is compared, so neither the popup nor the tutorial may remain below the
        // game.
        Assert.Equal([typeof(GameScreen)], RunningGame.Screens.Select(static screen => screen.GetType()));
        Assert.True(ZorvaneTutorialManager.OnboardingTutorialCompleted);
    }

    [Fact]
    public void Escape_drops_the_dragged_figure_and_asks_whether_to_skip_the_tutorial()
    {
        StartAsNewPlayer();
        // The figure is held over its target without being released, so Escape has to end the drag
        // and must not complete the move.
        Player.Hold(Figure, Tutorial.Move!.Target);

        PressEscape();

        Assert.False(Figure.IsDragging);
        Assert.IsType<PopupSkipTutorialScreen>(Screen);
        // Earlier screens were logged under the same name, so only the latest event belongs to the
        // popup.
        var logged = Events.Last(static e => e.Name == "Screen_Shown").Event;
        Assert.Equal("Tutorial", logged.GameType);
        Assert.Equal("Tutorial", logged.ScreenName);
        Assert.Equal("stage", logged.ArgumentType);
        Assert.Equal("Skip", logged.ArgumentValue);
    }

    [Theory]
    [InlineData("lobby", typeof(HomeScreen))]
    [InlineData("daily_game", typeof(GameScreen))]
    [InlineData("nowhere", typeof(GameScreen))]
    public void The_tutorial_leads_to_the_configured_screen_or_else_to_a_classic_game(string mode, Type screen)
    {
        StartAsNewPlayer();
        // The mode must be set before the tutorial ends, because that is when the next screen is
        // chosen. The unknown mode "nowhere" falls back to a game.
        SDK.RemoteConfig.NewValuesFetched(new() { ["starting_game_mode_after_onboarding"] = mode });
        Tutorial.EndTutorial();
        Host.Run(1);
        // Other screens may lie on top, so only the lobby and the game are considered, and just
        // one of them may be open.
        Assert.IsType(screen, Assert.Single(RunningGame.Screens, static open => open is HomeScreen or GameScreen));
    }

    [Fact]
    public void The_first_game_after_the_tutorial_has_power_ups_event_progress_and_a_restart_button()
    {
        Program.LoadForNewPlayer();
        Host.Run(4);
        Assert.False(HasPowerUps());
        Tutorial.EndTutorial();
        Host.Run(2);

        var screen = Assert.IsType<GameScreen>(Screen);
        Assert.True(HasPowerUps());
        Assert.NotNull(screen.GetInChildren<CollectionEventsProgressView>());
        Assert.True(screen.restartButtonEnable!.values[0].Objects[0]!.ActiveSelf);

        // A screen without the container counts as having no power-ups, because null does not
        // match the pattern.
        static bool HasPowerUps() =>
            Screen.GetInChildren<PowerUpsContainerView>() is { containerRoot.ActiveSelf: true };
    }

    /// <summary>The last lesson may end while the skip popup is still closing, which locks all input.</summary>
    [Fact]
    public void The_first_game_opens_only_after_input_is_unlocked()
    {
        StartAsNewPlayer();
        using (ZorvaneNavigation.Instance!.LockInput("test"))
        {
            Tutorial.EndTutorial();
            Host.Run(0.5);
            Assert.IsType<GameScreenTutorial>(Screen);
        }

        // The lock is released now, and the game opens without a second call of EndTutorial().
        Host.Run(0.5);
        Assert.IsType<GameScreen>(Screen);
    }

    [Fact]
    public void Only_the_requested_figure_can_be_used()
    {
        StartAsNewPlayer();
        Assert.Equal([true, false, true], Game.figureControllers.Select(static figure => figure.Inactive));
        var target = Tutorial.Move!.Target;
        // The cell is right but the figure is not, so the move is refused.
        Assert.False(Tutorial.CheckMove([target], Game.figureControllers[0]));

        // The lower left corner of the cells' bounding box must match the target, even if the figure does not cover it.
        Coord above = target + new Coord(0, 1), right = target + new Coord(1, 0);
        // For a target (x, y) the cells are (x, y + 1) and (x + 1, y). Their smallest coordinates
        // are x and y, which gives the target although neither cell lies on it.
        Assert.True(Tutorial.CheckMove([above, right], Figure));
    }

    [Fact]
    public void The_tutorial_hand_is_hidden_while_a_figure_is_held()
    {
        StartAsNewPlayer();
        Host.Run(2);   // the hand appears after the opening animation
        InputFeed.Move(Pixel.Of(Figure.Rectangle));
        InputFeed.Press();
        // The input takes effect in a frame, so one must pass before the hints are drawn again.
        Host.Frame();
        RedrawHints();
        Assert.Equal(0, HandAlpha);

        InputFeed.Release();
        Host.Run(1.2);
        Assert.Equal(1, HandAlpha);
    }

    [Fact]
    public void The_tutorial_hand_is_hidden_while_a_popup_covers_the_board()
    {
        StartAsNewPlayer();
        Host.Run(2);   // the hand appears after the opening animation
        PressEscape();
        RedrawHints();
        Assert.Equal(0, HandAlpha);

        ((SimplePopup)Screen).NoButtonClicked();
        Host.Run(1.2);
        Assert.Equal(1, HandAlpha);
    }

    static float HandAlpha => Scene.Find<TutorialHand>()!.Get<CanvasGroup>()!.Alpha;

    /// <summary>
    /// Changes the window size so that the board is laid out again, then waits long enough for a
    /// wrongly restored hand to become visible.
    /// </summary>
    void RedrawHints()
    {
        Host.Resize(700, 900);
        Host.Run(1);
    }

    [Fact]
    public void The_random_tutorial_allocation_is_drawn_once_and_kept()
    {
        Prefs.DeleteAll();
        // The fixed seed makes the draw repeatable, so the check for a value other than 0 cannot
        // fail by chance.
        GlobalRandom.Seed(1);
        var drawn = ZorvaneTutorialManager.AllocationRandomValue;
        Assert.NotEqual(0, drawn);
        Assert.False(ZorvaneTutorialManager.NeedShowCardsTutorial());
        // Neither reading the value again nor asking for the cards tutorial in between may draw a
        // new one.
        Assert.Equal(drawn, ZorvaneTutorialManager.AllocationRandomValue);
    }

    [Fact]
    public void A_gem_tutorial_seen_in_an_earlier_version_is_not_shown_again()
    {
        // This is the older key of the gem tutorial. Initialize() carries it over to "tile_Gem",
        // which then counts as seen.
        PrefsEx.SetBool("TUTORIAL_MultiGem_FTUE", true);
        ZorvaneTutorialManager.Initialize();
        Assert.False(ZorvaneTutorialManager.IsTutorialAvailable("tile_Gem"));

        Restart();
        ZorvaneTutorialManager.Initialize();
        // The keys returned here are those of tutorials already seen, whereas
        // IsTutorialAvailable() is true for unseen ones. A second Initialize() must not add the
        // key twice.
        Assert.Equal(["tile_Gem"], ZorvaneTutorialManager.GetAllAvailableKeys());
    }

    [Fact]
    public void Seen_tutorials_are_saved_with_the_time_they_were_first_shown()
    {
        ZorvaneTutorialManager.SeeTutorial("tile_100");
        var firstTime = LoadFirstTime();
        // Moves the clock on, so that overwriting the first time would give a different value.
        Host.Run(1);
        ZorvaneTutorialManager.SeeTutorial("tile_100");

        Restart();
        ZorvaneTutorialManager.Initialize();

        Assert.Equal(["tile_100"], ZorvaneTutorialManager.GetAllAvailableKeys());
        Assert.Equal(firstTime, LoadFirstTime());

        // Reads the saved data directly instead of asking the manager, so it shows what a restart
        // would find.
        static DateTime LoadFirstTime()
        {
            var saved = SimpleStorage.Instance
                .Load<Dictionary<string, ZorvaneTutorialManager.TutorialSaveData>>("tutorial_save_info", null)!;
            return saved["tile_100"].FirstTimeShowed;
        }
    }
}
