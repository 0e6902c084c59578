/*
 * Plays and inspects the bonus levels in a running game with an active journey. The constructor
 * prepares that state for each test: one won journey level is enough to unlock them, and the first
 * levels have no tutorials left. Tests then either play their way to the bonus levels or write to
 * Saved to skip ahead, and open them through the map or the manager. Move and Win wait for the
 * screens, since their results appear only after some time.
 */
namespace Zorvane.Game.Tests;

/// <summary>The bonus levels that accompany a journey.</summary>
public sealed class BonusLevelsTests : ActiveJourneyTest
{
    /// <summary>Starts a regular journey whose first level unlocks the bonus levels.</summary>
    public BonusLevelsTests()
    {
        // Has to be set before the journey starts, because it affects which events become active.
        DebugOptions.DisableActivationEvents.Value = true;
        StartJourney();
        Journey.SeeSurfacingPopupForActiveEvent();
        // The configuration and the active event exist only after the start, so these changes come
        // last. With a criterion of 1, the first win unlocks the bonus levels.
        Scene.Container.Resolve<IBonusLevelsConfigLoader>().GetAvailabilityConfig()!.UnlockCriterias!.JourneyLevel = 1;
        SkipTutorials(Journey.ActiveProgressionEventData!.EventData.Levels[0]);
        SkipTutorials(BonusLevels.CurrentBonusLevelsData!.Data.Levels[0]);
    }

    static IBonusLevelsManager BonusLevels => Scene.Container.Resolve<IBonusLevelsManager>();
    static BonusLevelsSavedData Saved => Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>().Value!;

    static void SkipTutorials(Level<IGameLogicComponentsProvider> level)
    {
        var rules = (NewGameLogicProvider)level.Config!;
        // Marks the tutorial of each mechanic in the level as seen, so that none of them gets in
        // the way of the moves.
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
    }

    void OpenMap()
    {
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false);
        Host.Run(2);
    }

    void Move()
    {
        // Waits for the level to open before the move; the assertion stops the test here if no
        // move could be made.
        Host.Run(3);
        Assert.True(Player.Move());
    }

    void Win()
    {
        // Ends the game directly instead of solving the level. The 8 seconds cover what is shown
        // between the win and the next screen.
        Player.Game.DebugEndGame(win: true);
        Host.Run(8);
    }

    [Fact]
    public void Locked_bonus_levels_are_introduced_once_and_explain_how_to_unlock_them()
    {
        OpenMap();
        Assert.IsType<BonusLevelsFtuePopup>(RunningGame.CurrentScreen);
        PressEscape();

        // The introduction appeared on the first visit, so the second one leads straight to the
        // map. The click on the locked button must not leave it.
        OpenMap();
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.CurrentScreen);
        Player.Click("OpenBonusLevels");   // shows a hint
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void A_won_journey_level_unlocks_the_bonus_levels_which_are_played_in_order()
    {
        OpenMap();
        // Closes the introduction, which would otherwise cover the button of the next level.
        PressEscape();
        Player.Click("PlayNextLevel");
        Move();
        Win();
        Assert.IsType<BonusLevelsUnlockedPopup>(RunningGame.CurrentScreen);
        // Reads the stored file and not the value in memory, which proves that both flags would
        // survive a restart.
        var onDisk = SimpleStorage.Instance.Load<BonusLevelsSavedData>("bonus_levels_data", null)!;
        Assert.True(onDisk.WasButtonEverUnlocked);
        Assert.True(onDisk.WasUnlockedPopupShown);

        Player.Click("OpenBonusLevels");
        Host.Run(8);
        Assert.IsType<BonusLevelsPopup>(RunningGame.CurrentScreen);
        Player.Click("PlayBonusLevel");
        Move();
        Win();
        Assert.Equal(GameLogic.GameMode.BonusLevel, Player.Game.CurrentGameMode);
        Assert.Equal(1, Saved.HighestLevelWon);
        Assert.True(BonusLevels.TryGetNextBonusLevelNumber(out var next));
        Assert.Equal(2, next);
        AssertNothingFailed();
    }

    [Fact]
    public void A_bonus_level_can_be_resumed_until_the_server_replaces_the_levels()
    {
        OpenNextBonusLevel();
        Assert.True(Player.Move());

        Player.CloseUntil<ILobbyScreen>();
        OpenNextBonusLevel();
        // One move was made before the game was left, so a count of 1 shows that it was resumed
        // and not started again.
        Assert.Equal(1, Player.Game.GetState()!.Moves);

        // A different ID stands for a new set of levels. The saved game belongs to the old set, so
        // the level starts over with 0 moves.
        BonusLevels.CurrentBonusLevelsData!.Data.Id++;
        Player.CloseUntil<ILobbyScreen>();
        OpenNextBonusLevel();
        Assert.Equal(0, Player.Game.GetState()!.Moves);
        AssertNothingFailed();

        void OpenNextBonusLevel()
        {
            BonusLevels.OpenNextGame(ScreenNames.LobbyScreen, placement: "");
            Host.Run(3);
        }
    }

    [Fact]
    public void Bonus_levels_unlocked_in_an_earlier_journey_can_be_opened_on_the_map()
    {
        // This flag alone prevents the introduction, although no level of the current journey has
        // been won.
        Saved.WasButtonEverUnlocked = true;
        OpenMap();
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.CurrentScreen);
        var badge = Scene.Find<BonusLevelsTooltip>()!.Object.Children[0];
        Assert.True(badge.ActiveSelf);

        Player.Click("OpenBonusLevels");
        Assert.IsType<BonusLevelsPopup>(RunningGame.CurrentScreen);
        PressEscape();
        // The badge disappears once the list has been opened.
        Assert.False(badge.ActiveSelf);
    }

    /// <summary>Opens the list of bonus levels and returns the levels in it.</summary>
    List<BonusLevelsNodeView> OpenList(int won)
    {
        // Both values are set before the map opens: the first avoids the introduction, and the
        // second decides which levels the list shows as won.
        Saved.WasButtonEverUnlocked = true;
        Saved.HighestLevelWon = won;
        OpenMap();
        Player.Click("OpenBonusLevels");
        return RunningGame.CurrentScreen.GetAllInChildren<BonusLevelsNodeView>();
    }

    [Fact]
    public void The_list_shows_the_numbers_of_the_levels_and_which_are_won()
    {
        var levels =
            from level in OpenList(won: 2)
            let number = level.GetInChildren<TextLabel>()!
            select $"{number.Object.Parent!.Name} {number.Text}";
        // The name of the object around each number tells its state. With two wins, levels 1 and 2
        // are won, 3 is next and 4 has to wait.
        Assert.Equal(["Won 1", "Won 2", "Next 3", "Later 4"], levels.Take(4));
    }

    [Fact]
    public void A_list_that_is_longer_than_the_window_opens_at_its_end_if_all_levels_are_won()
    {
        var sent = BonusLevels.CurrentBonusLevelsData!.Data;
        var first = sent.Levels[0];
        // Eighty levels make the list longer than the window. They share the configuration of the
        // first level, since only their numbers matter here.
        sent.Levels = [.. Enumerable.Range(1, 80).Select(number => new Level<IGameLogicComponentsProvider>
        {
            Number = number,
            Config = first.Config,
        })];

        OpenList(won: 80);
        // A position of 0 is the lower end of the list.
        Assert.Equal(0, RunningGame.CurrentScreen.GetInChildren<ScrollView>()!.VerticalPosition, tolerance: 0.01f);
    }

    [Fact]
    public void Only_the_next_level_in_the_list_can_be_opened()
    {
        var levels = OpenList(won: 2);
        // Indices start at 0, so these are level 2, which is already won, and level 4, which is
        // still locked. Neither click may open a game; only level 3 at index 2 does.
        Player.Click(levels[1].Rectangle);
        Player.Click(levels[3].Rectangle);
        Assert.IsType<BonusLevelsPopup>(RunningGame.CurrentScreen);

        Player.Click(levels[2].Rectangle);
        Host.Run(2);
        Assert.Equal(3, Player.Game.GameInfo.LevelInfo!.Number);
    }

    [Fact]
    public void Bonus_levels_end_after_the_last_one()
    {
        var last = BonusLevels.CurrentBonusLevelsData!.Data.Levels[^1].Number;
        Saved.HighestLevelWon = last - 1;
        Assert.False(BonusLevels.AreBonusLevelsCompleted());

        Saved.HighestLevelWon = last;
        Assert.True(BonusLevels.AreBonusLevelsCompleted());

        // With all levels won there is no game to open, so the call must leave the current screen
        // in place and report no failure.
        var shown = RunningGame.CurrentScreen;
        BonusLevels.OpenNextGame(ScreenNames.LobbyScreen, placement: "");
        Host.Run(1);
        Assert.Same(shown, RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void Bonus_levels_are_saved_for_offline_players()
    {
        Assert.NotNull(Scene.Container.Resolve<ISavedValue<BonusLevelsResponse>>().Value);
        AssertNothingFailed();
    }

    [Fact]
    public void Bonus_levels_deal_the_figures_that_were_sent_with_them()
    {
        var sent = BonusLevels.CurrentBonusLevelsData!.Data;
        var level = (NewGameLogicProvider)sent.Levels[0].Config!;
        // Compares references: the first level uses the very array that was sent for the whole
        // set, not a copy of it.
        Assert.Same(sent.Config.FiguresSetsArray, level.FiguresSetsArray);
    }

    [Fact]
    public void Bonus_levels_end_when_the_server_removes_them()
    {
        Assert.True(BonusLevels.AreBonusLevelsConfigured());

        // A response without bonus levels is handed to the loader while the game runs, so the
        // change has to take effect without a restart.
        InitCallResponse withoutBonusLevels = new();
        ((IGameServerInitCallHandler)Scene.Container.Resolve<IBonusLevelsConfigLoader>())
            .InitCallCompleted(withoutBonusLevels);

        Assert.False(BonusLevels.AreBonusLevelsConfigured());
        AssertNothingFailed();
    }
}
