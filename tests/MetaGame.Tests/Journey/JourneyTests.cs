/*
 * Follows whole journeys through levels, rewards, restarts and changes of season, with the server
 * available, unreachable or serving damaged files. Start restarts the program, at a given time if
 * there is one, and asks for a new active journey, so faults are installed in the proxy before it.
 * WinNextLevel plays a level move by move, while WinAllLevelsAndTheLastOneTwice only reports wins
 * to the manager. Progress survives a restart only if it was saved, so several tests run the host
 * briefly before they start again.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;
using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

namespace Zorvane.Game.Tests;

/// <summary>The journeys of the built-in server, and the one that ships with the game.</summary>
public sealed class JourneyTests : GameTest
{
    static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;
    /// <summary>
    /// Evaluated on each use, so it follows the manager to the next journey. Tests that still need
    /// the previous one must keep it, its ID or its dates in a variable beforehand.
    /// </summary>
    static ProgressionEvent Active => Journey.ActiveProgressionEventData!.EventData;
    static bool IsIntroduction => Active.IsEventActivation();
    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;

    /// <summary>Returns the number of coins that the levels of the journey award together.</summary>
    static long SumCoins(ProgressionEvent journey) =>
        journey.Levels
            .SelectMany(static level => level.Rewards!)
            .Where(static reward => reward.Type == "coins")
            .Sum(static reward => reward.Amount);

    /// <summary>
    /// Tests that continue a game pass Time.Utc or a time derived from it, so that the clock goes
    /// on from the present moment.
    /// </summary>
    void Start(DateTimeOffset? at = null)
    {
        Restart(at);
        Program.Start();
        Journey.TrySetNewActiveEvent();
    }

    void OpenNextLevel()
    {
        Journey.OpenNextGame(ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: "");
        Host.Run(3);
    }

    void WinNextLevel()
    {
        OpenNextLevel();
        // Stops at a result, or when no further move can be made. The loop does not check that the
        // level was won; the callers notice that by its consequences.
        while (Player.Game.FinalResult is null && Player.MoveWell()) { }
        Host.Run(5);
    }

    [Fact]
    public void Winning_a_level_leads_to_the_next_one()
    {
        Start();
        WinNextLevel();
        // The current number is that of the last level won, so it is 1 after the first win, and
        // the next level is 2.
        Assert.Equal(1, Journey.GetCurrentLevelNumber());
        Assert.Equal(2, Journey.GetNextLevelNumber(clampLevels: true));
        Assert.False(Journey.HasNonShowedAwards());
        AssertNothingFailed();
    }

    [Fact]
    public void Won_levels_and_their_unopened_chests_are_kept_after_a_restart()
    {
        StartWithAssets();
        PreparedJourney.Win(2);
        // Marks the progress up to level 2 as shown on the map. Its chest has not been opened, so
        // an award is still waiting.
        Journey.ProgressionSaveManager.SaveEventState(Active.Id, static (ref state) => state.LastAnimatedLevel = 2);
        Assert.True(Journey.HasNonShowedAwards());
        var chest = Journey.GetActiveEventSaveData()!.LevelPendingIds[2];
        // Gives the game some frames to save, since the restart drops what is only in memory.
        Host.Run(0.1);

        Start(Time.Utc);
        Assert.Equal(2, Journey.GetCurrentLevelNumber());
        Assert.True(Economy.HasReward(chest));   // the map opens it
        AssertNothingFailed();
    }

    /// <summary>The program is killed in the frame of the win, when only the moves before it are saved.</summary>
    [Fact]
    public void A_level_whose_win_was_not_saved_resumes_after_its_last_move()
    {
        Start();
        OpenNextLevel();
        for (var i = 0; i < 3; i++) Player.Move();
        // Fixes what is on the disk at three moves. No frame may run between the win and the
        // restart, or the win could be saved and the current level would be 1 instead of 0.
        DiskQueue.FlushAsync().Wait();
        Player.Game.DebugEndGame(win: true);
        Restart(Time.Utc);

        Program.Start();
        OpenNextLevel();
        Assert.Equal(0, Journey.GetCurrentLevelNumber());
        Assert.Equal(3, Player.Game.GetState()!.Moves);
    }

    [Fact]
    public void Uncollected_journey_rewards_are_credited_when_the_next_journey_starts()
    {
        Start();
        Journey.SeeSurfacingPopupForActiveEvent();
        var introduction = Active;
        // Gives the first level two rewards of the same type, so that 20 + 30 = 50 coins are
        // credited only if both entries count.
        introduction.Levels[0].Rewards = [new() { Type = "coins", Amount = 20 }, new() { Type = "coins", Amount = 30 }];
        var coinsBefore = Economy.GetItemAmount<CoinsData>();

        PreparedJourney.Win(int.MaxValue);
        Host.Run(0.1);
        // The time has not moved on, so it is the completed journey and not its end date that lets
        // the next one start.
        Start(Time.Utc);
        Assert.False(IsIntroduction);
        Assert.Equal(coinsBefore + SumCoins(introduction), Economy.GetItemAmount<CoinsData>());
    }

    [Fact]
    public void The_player_counts_of_a_season_are_available_as_soon_as_it_starts()
    {
        Start();
        Host.Run(1);
        PreparedJourney.Win(int.MaxValue);
        // Marks the end of the journey as shown, so that the call below can move on to a season in
        // the same run of the game. No frame follows before the checks, so the player counts must
        // be there at once.
        Journey.ProgressionSaveManager.SaveEventState(Active.Id, static (ref state) => state.CompletedAnimated = true);
        Journey.TrySetNewActiveEvent();

        Assert.False(IsIntroduction);
        Assert.True(Journey.ActiveProgressionEventData!.HasSocialValidationData());
    }

    [Fact]
    public void The_result_shows_the_number_of_other_players_if_the_server_enables_it()
    {
        Start();
        Finish(PreparedJourney.Prepare(won: 5, seen: 5));
        var others = Active.SocialValidationDataProvider!;
        Assert.Equal(0, others.ShowInfoRate());   // the built-in server has only one player
        // Copies the settings of the journey and changes only the rate for the popup at the end of
        // a game. Five levels are won, so the lost game below is level 6, which the text must
        // name.
        others.DownloadData(Active.Config.SocialValidation with { EndGamePopupShowInfoRate = 1 });

        OpenNextLevel();
        Player.Move();
        Player.Game.DebugEndGame(win: false);
        Host.Run(5);

        var sticker = Scene.Find<SocialValidationSticker>()!;
        Assert.True(sticker.scoreText.Object.ActiveInHierarchy && sticker.scoreText.Text != "0");
        Assert.Equal("are retrying level 6", sticker.defaultText.Get<TextLabel>()!.Text);
    }

    [Fact]
    public void The_next_season_starts_while_the_game_is_running()
    {
        var installation = new DateTimeOffset(2026, 3, 20, 9, 0, 0, TimeSpan.Zero);
        Start(installation);
        Assert.True(IsIntroduction);

        // The introduction is over after eight days, and a season has taken its place.
        Start(installation.AddDays(8));
        for (var season = 1; season <= 2; season++)
        {
            PlayUntilNextSeason();
            // The time stands at the end of the first season, so two days later lies in the next
            // one, which the second pass then plays to its end.
            Start(Time.Utc.AddDays(2));   // by now, the server also offers the season after it
        }
        AssertNothingFailed();
    }

    /// <summary>Lets the season end while the game is running, and checks that another one follows.</summary>
    void PlayUntilNextSeason()
    {
        Assert.False(IsIntroduction);
        // Title and end are read now because Active refers to the new season after the change
        // below.
        var title = Active.TitleTranslationKey;
        var end = Active.EndTime;
        Host.Run(3);   // downloads the assets
        Assert.Equal(EventStates.Active, Journey.GetEventState());

        // Moves local time exactly to the end of the season. The next one must start at that
        // moment, without a gap.
        Time.WallOffset += end - Time.Local;
        Journey.TrySetNewActiveEvent();
        Assert.Equal(end, Active.StartTime);
        Assert.NotEqual(title, Active.TitleTranslationKey);
    }

    [Fact]
    public void A_journey_and_its_boards_are_kept_if_the_clock_was_ahead_for_a_while()
    {
        Start();
        OpenNextLevel();
        Assert.True(Player.Move());

        // A season is on 26 days ahead. Going back by the same span must bring back the
        // introduction, with the board and its one move.
        Start(Time.Utc.AddDays(26));
        Assert.False(IsIntroduction);

        Start(Time.Utc.AddDays(-26));
        Assert.True(IsIntroduction);
        OpenNextLevel();
        Assert.Equal(1, Player.Game.GetState()!.Moves);
    }

    [Fact]
    public void Boards_of_a_past_journey_are_deleted_once_a_level_of_another_one_is_won()
    {
        Start();
        var introduction = Active.Id;
        OpenNextLevel();
        Assert.True(Player.Move());

        // The board must still be there after 6 days, and after 6 + 3 = 9, when a season is on.
        // Only the win of a level in that season removes it.
        Start(Time.Utc.AddDays(6));
        Assert.Single(FindBoards());

        Start(Time.Utc.AddDays(3));
        Assert.False(IsIntroduction);
        Assert.Single(FindBoards());

        WinNextLevel();
        Assert.Empty(FindBoards());

        string[] FindBoards()
        {
            // Completes outstanding work on the disk, so that the listing is up to date. The
            // pattern contains the ID of the introduction, so boards of the season are not
            // counted.
            DiskQueue.Finish();
            return Directory.GetFiles(SimpleStorage.Instance.SavePath, $"progressEvent_{introduction}_*");
        }
    }

    [Fact]
    public void New_players_start_the_shipped_journey_offline_and_continue_it_once_connected()
    {
        Program.Proxy.Interceptor = Faults.Unreachable;
        Start();
        Assert.True(Active.Config.IsBakedIn);
        Assert.Equal(EventStates.Active, Journey.GetEventState());

        // Until now, only the server was unreachable. From here on, the device has no network at
        // all, and the level must still be playable.
        Device.Network = Network.None;
        WinNextLevel();

        Program.Proxy.Interceptor = null;
        Start(Time.Utc);
        // The journey now comes from the server, but it continues the shipped one: the level won
        // offline still counts.
        Assert.False(Active.Config.IsBakedIn);
        Assert.Equal(1, Journey.GetCurrentLevelNumber());
    }

    [Fact]
    public void The_server_can_limit_how_many_levels_are_played_offline()
    {
        Program.Proxy.Interceptor = Faults.Unreachable;
        Start();
        Device.Network = Network.None;
        OpenNextLevel();
        Player.Game.DebugEndGame(win: true);
        Host.Run(5);

        // Allows a single offline game. The one won above uses it up, so the next level is
        // blocked.
        var limit = JObject.Parse("""{ "offline_game_period": 1, "offline_game_threshold": 1 }""");
        SDK.RemoteConfig.NewValuesFetched(new() { ["offline_games"] = limit });
        OpenNextLevel();
        Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void The_levels_of_the_shipped_journey_get_easier_after_losses()
    {
        Program.Proxy.Interceptor = Faults.Unreachable;
        Start();
        Assert.All(Active.Levels, static level =>
        {
            var rules = Assert.IsType<NewGameLogicProvider>(level.Config);
            Assert.NotEmpty(rules.EventDynamicLevelConfig!);   // the figures for players who have lost
        });
    }

    [Fact]
    public void The_shipped_journey_has_chests_with_coins_on_its_map()
    {
        Program.Proxy.Interceptor = Faults.Unreachable;
        Start();
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false);
        Host.Run(1);
        // The pattern matches a node with exactly one award that is visible in the scene. One such
        // node is enough.
        Assert.Contains(
            Scene.Find<ProgressionEventsMapScreen>()!.GetAllInChildren<ProgressionEventNodeController>(),
            static node => node.PlacedAwards is [{ Object.ActiveInHierarchy: true }]);

        PreparedJourney.Win(2);
        var grant = Journey.GetActiveEventSaveData()!.LevelPendingIds[2];
        var rewards = Economy.GetRewardInfo(grant).Select(static reward => reward.RewardType);
        // Sorted, so that the order of the rewards within the chest does not matter.
        Assert.Equal([RewardType.Coins, RewardType.Cannon], rewards.Order());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_end_of_the_map_has_a_garland_only_if_the_journey_provides_one(bool isOffline)
    {
        if (isOffline) Program.Proxy.Interceptor = Faults.Unreachable;
        Start();
        // Loads the bundles before the map opens, so that a missing garland cannot be due to a
        // download that is still running.
        foreach (var bundle in Journey.PendingEventAssets()) Finish(SDK.AssetBundles.LoadAssetBundle(bundle));

        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false);
        Host.Run(1);
        var map = Scene.Find<ProgressionEventsMapScreen>()!.mapView;
        // Scrolls to the end of the map, and a frame passes before the banner there is looked up.
        map.scrollRect.VerticalPosition = 1;
        Host.Frame();

        var end = map.GetAllInChildren<MapElementController>().Single(static element => element.IsBannerNode);
        Assert.Equal(!isOffline, end.GetInChildren<UILineRenderer>() is not null);
        Assert.Null(map.GetInChildren<ShareButtonContainer>(withInactive: true));   // only for regular journeys
    }

    [Fact]
    public void Medallions_won_offline_appear_among_the_awards()
    {
        Program.Proxy.Interceptor = Faults.Unreachable;
        Start();
        PreparedJourney.Win(int.MaxValue);
        // The expected number comes from the save, so the test does not depend on how many
        // medallions the shipped journey has.
        var won = Journey.GetActiveEventSaveData()!.MedallionsCollected;

        ProgressionEventMapIntent awards = new() { ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards };
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(awards, animated: false);
        Host.Run(1);
        Assert.Equal(won, Scene.Find<AwardsCollectionCell>()!.GetAllInChildren<ProgressionEventAward>().Count);
        AssertNothingFailed();
    }

    /// <summary>
    /// To update: dotnet run --project tools/Server -- --invitation src/Game/Assets/Resources/activation_events.json
    /// </summary>
    [Fact]
    public void The_shipped_journey_matches_the_one_on_the_server()
    {
        // The program is not started in this test, so the resources have to be registered here.
        // Only the text from the file is trimmed, which makes a line break at its end irrelevant.
        GameResources.Register();
        Assert.Equal(IntroductoryJourney.EmbeddedJson, Resources.Text("activation_events")!.Trim());
    }

    [Fact]
    public void The_shipped_journey_replaces_introductory_journeys_whose_file_is_damaged()
    {
        // Damages only the file of the introductions. IsBakedIn then tells the shipped journey
        // from one of the server.
        Program.Proxy.Interceptor = Faults.ForPath("activation_events", Faults.Malformed);
        Start();
        Assert.True(IsIntroduction);
        Assert.True(Active.Config.IsBakedIn);

        Start(Time.Utc.AddDays(8));
        Assert.False(IsIntroduction);   // the seasons are intact
    }

    [Fact]
    public void The_introductory_journey_continues_if_the_file_of_the_seasons_is_damaged()
    {
        Program.Proxy.Interceptor = Faults.ForPath("progression_events", Faults.Malformed);
        Start();
        Assert.True(IsIntroduction);
        Assert.False(Active.Config.IsBakedIn);

        // A season would normally have followed by day 8. Its file cannot be read, so the
        // introduction stays beyond its usual time.
        Start(Time.Utc.AddDays(8));
        Assert.True(IsIntroduction);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Levels_reward_only_items_that_the_game_supports(bool isIntroduction)
    {
        Start();
        if (!isIntroduction) Start(Time.Utc.AddDays(8));
        Assert.Equal(isIntroduction, IsIntroduction);

        var powerups = PowerupTypeWrapper.All.Select(static powerup => powerup.Key);
        string[] supported = [LevelReward.Medallion, "coins", .. powerups];
        var rewards = Active.Levels.SelectMany(static level => level.Rewards!);
        // Except leaves the types that are not supported, so a failure shows which ones they are.
        Assert.Empty(rewards.Select(static reward => reward.Type).Except(supported));

        // The map shows a chest only if the reward contains coins.
        Assert.All(Active.Levels, static level =>
        {
            // Matches a list with at least one reward. A level must thus award coins exactly if it
            // awards anything at all.
            var hasReward = level.Rewards is [_, ..];
            Assert.Equal(hasReward, level.Rewards.HasReward("coins"));
        });
    }

    [Fact]
    public void Each_level_awards_its_medallion_once()
    {
        StartWithAssets();
        WinAllLevelsAndTheLastOneTwice();

        // The last level is won twice, so a medallion awarded again would make the save, its list
        // of awards or the reported events exceed this number.
        var medallions = Active.Levels.Count(static level => level.Rewards.HasReward(LevelReward.Medallion));
        var save = Journey.GetActiveEventSaveData()!;
        Assert.Equal(medallions, save.MedallionsCollected);
        Assert.Equal(medallions, save.CollectibleAwards.Count);
        var received = Events.Count(static e => e.ToString() == "Receive_Reward reason Event Journey Game_End");
        Assert.Equal(medallions, received);
    }

    [Fact]
    public void The_start_the_completion_and_the_end_of_a_journey_are_reported_once()
    {
        StartWithAssets();
        WinAllLevelsAndTheLastOneTwice();
        var journeyEvents = Events.Select(static e => e.ToString()).Where(static e => e.EndsWith(" Journey"));
        // The list is compared as a whole, so the start must come before the completion, and a
        // second report of either would fail.
        Assert.Equal(
            [$"Event_Start event_id {Active.Id} Journey", $"Event_Complete event_id {Active.Id} Journey"],
            journeyEvents);

        Host.Run(0.1);
        StartAfterEnd();
        // The end is reported only after the restart past the end date, although the journey was
        // completed before.
        Assert.Single(Events, static e => e.Name == "Event_End");
    }

    [Fact]
    public void The_coins_of_all_levels_are_credited_at_the_end_of_the_journey()
    {
        StartWithAssets();
        WinAllLevelsAndTheLastOneTwice();
        var coins = SumCoins(Active);
        // Until the end, the coins wait in grants that the save keeps per level. Their sum must
        // equal that of the levels, so the repeated win may not add any.
        var pendingRewards = Journey.GetActiveEventSaveData()!.LevelPendingIds.Values.SelectMany(Economy.GetRewardInfo);
        Assert.Equal(coins, pendingRewards.OfType<CoinsData>().Sum(static reward => reward.Amount));

        // Read before the restart, so the balance does not yet contain the waiting coins.
        // Afterwards it must have grown by exactly their sum.
        var coinsBefore = Economy.GetItemAmount<CoinsData>();
        Host.Run(0.1);
        StartAfterEnd();
        Assert.Equal(coinsBefore + coins, Economy.GetItemAmount<CoinsData>());
    }

    void StartWithAssets()
    {
        Start();
        Host.Run(2);   // downloads the assets
        Journey.CheckEconomyActivation(Active);
        // Stops here if the assets are not there yet, rather than let the tests go on with a
        // journey that is not active.
        Assert.True(Journey.IsEventActive());
    }

    static void WinAllLevelsAndTheLastOneTwice()
    {
        // Appends the last level once more: for n levels, n + 1 wins are reported, in order and
        // without opening a game.
        foreach (var level in Active.Levels.Append(Active.Levels[^1]))
        {
            Journey.ProgressionEventLevelCompleted(new(Active.Id, Active.LevelBankId, level));
        }
    }

    /// <summary>
    /// The end is read from the save before the restart and taken as UTC. One minute later, the
    /// journey is certainly over.
    /// </summary>
    void StartAfterEnd() =>
        Start(new DateTimeOffset(Journey.GetActiveEventSaveData()!.EndTime, TimeSpan.Zero).AddMinutes(1));
}
