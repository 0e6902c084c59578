/*
 * Runs the whole game against real files in its save folder. A typical test makes progress, calls
 * Restart to end that run, changes files, calls Program.Start and compares the progress with what
 * it was. Files must be changed between Restart and Program.Start, so that the next launch has to
 * cope with them. Other tests put folders in the way of new files to make saving fail while the
 * game runs. PlayAndLeave, MakeProgress and DescribeProgress prepare and compare the state.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Tests how the game handles locked, damaged or deleted save files, and failed saves.</summary>
public sealed class SaveRecoveryTests : GameTest
{
    const long BestScore = 4446;
    /// <summary>
    /// The coins of a new player, to which the tests add what they grant: 200 + 50 or 200 + 100.
    /// </summary>
    const int InitialCoins = 200;

    /// <summary>
    /// Looked up at each use, because many tests use it both before and after a restart.
    /// </summary>
    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static long AllTimeBestScore => SavesManager.StatsInfo.Value.GetScoreValueByType(ScoreInfo.ScoreType.AllTime);

    static string PathOf(string key) => SimpleStorage.Instance.FilePathForKey(key);

    /// <summary>
    /// Damage means 200 zero bytes, so the file exists but holds no JSON. Deleting a missing file
    /// does nothing, whereas damaging one creates it.
    /// </summary>
    static void DamageOrDelete(string path, bool isDeleted)
    {
        if (isDeleted) File.Delete(path);
        else File.WriteAllBytes(path, new byte[200]);
    }

    /// <summary>
    /// Restarts the program after three moves of a classic game by a player with the <see cref="BestScore"/>.
    /// </summary>
    GameStateVexo PlayAndLeave()
    {
        Program.Start();
        SavesManager.UserInfo.ChangeValue(static user => user.MaxScore = BestScore);
        Player.Click("Play");
        Host.Run(2);

        for (var i = 0; i < 3; i++) Assert.True(Player.Move());
        // The state is taken before the restart, so that callers can compare the continued game
        // with it.
        var state = Player.Game.GetState()!;
        Restart();
        return state;
    }

    /// <summary>Waits for the journey's data and returns the journey, in which an event is then active.</summary>
    ProgressionEventManager LoadJourney()
    {
        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        WaitFor(() => journey.FetchingTask.IsCompleted);
        journey.TrySetNewActiveEvent();
        return journey;
    }

    [Fact]
    public void Files_locked_during_launch_lose_no_data()
    {
        var savedState = PlayAndLeave();
        // Granted between two runs, these coins reach the player only through the next launch,
        // which happens while the files are locked.
        Program.BuiltInServer.Grant("coins", 50);

        var lockedFiles = LockDocuments();
        Program.Start();
        Host.Run(3);
        foreach (var file in lockedFiles) file.Dispose();
        Host.Run(3);
        // The score must be right in the same run once the files are free, not only after another
        // launch.
        Assert.Equal(BestScore, AllTimeBestScore);

        // Another launch shows that the run with locked files didn't overwrite them with the data
        // of a new player.
        Restart();
        Program.Start();
        Assert.Equal(BestScore, AllTimeBestScore);
        Assert.Equal(InitialCoins + 50, Economy.GetItemAmount<CoinsData>(includePending: true));

        Player.Click("Play");
        Host.Run(2);
        Assert.Equal(savedState.Score, Player.Game.Score);
        Assert.Equal(3, Player.Game.GetState()!.Moves);

        // FileShare.None makes other attempts to open the files fail until the streams are
        // disposed. The array is filled at once, so all the locks are held before the program
        // starts.
        static FileStream[] LockDocuments() =>
        [
            .. from path in Directory.GetFiles(SimpleStorage.Instance.SavePath, "*.json", SearchOption.AllDirectories)
               select File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None),
        ];
    }

    /// <summary>The program is killed some frames after the end of the journey's first level.</summary>
    [Theory]
    [InlineData(0, false), InlineData(1, false), InlineData(2, true), InlineData(3, true), InlineData(10, true)]
    public void A_level_win_is_saved_completely_or_not_at_all(int frames, bool isSaved)
    {
        Program.Start();
        LoadJourney().OpenNextGame(ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: "");
        Host.Run(3);
        Assert.True(Player.Move());
        Player.Game.DebugEndGame(win: true);
        // After 0 or 1 frames nothing of the win may be on disk, and from 2 frames on all of it
        // must be. The won level, the reward and the level's own file are checked separately, as a
        // half-saved win would show as a disagreement between them.
        Host.Frames(frames);
        Restart();

        Program.Start();
        var wonLevels = LoadJourney().GetCurrentLevelNumber();
        Assert.Equal(isSaved ? 1 : 0, wonLevels);

        var rewards = SimpleStorage.Instance.Load<GameRewardControllerData>("GameRewardControllerData", null);
        // A missing document or one without rewards counts as no reward.
        var hasReward = rewards?.PendingGameModeRewards.ContainsKey(GameLogic.GameMode.Journey) == true;
        Assert.Equal(isSaved, hasReward);

        // Single also fails if the level's file is missing or there is a second one.
        var level = Directory.GetFiles(SimpleStorage.Instance.SavePath, "progressEvent_*.json").Single();
        var canBeContinued = (bool)JObject.Parse(File.ReadAllText(level))["value"]!["AvailableToPlay"]!;
        // An unsaved win must leave the level playable, or the player could neither finish it nor
        // be rewarded.
        Assert.Equal(!isSaved, canBeContinued);
    }

    [Theory]
    [InlineData("stats_UserStats", "{ BestScoreThisWeek: null }")]
    [InlineData("session_counter_data", "{ SessionCounters: null }")]
    [InlineData("GameLevelsInfo_Dictionary`2", "{ classic: null }")]
    [InlineData("GameLevelsInfo_Dictionary`2", "{ classic: { PowerupUsageData: { amountOfUsages: null } } }")]
    [InlineData("game_GameStateVexo", "{ field: null }")]
    [InlineData("game_GameStateVexo", "{ BankNumber: -7 }")]
    public void A_saved_game_can_be_continued_despite_invalid_values_in_save_files(string key, string invalidValues)
    {
        var savedState = PlayAndLeave();
        AddInvalidValues();

        Program.Start();
        Player.Click("Play");
        Host.Run(2);
        for (var i = 0; i < 4; i++) Assert.True(Player.Move());

        // Seven moves prove that the saved game went on; a new game would have only the last four.
        Assert.Equal(3 + 4, Player.Game.GetState()!.Moves);
        Assert.True(Player.Game.Score > savedState.Score);
        AssertNothingFailed();

        // Merges the values into the saved document, so that its other members stay as they were.
        // With BankNumber: -7, for example, only that member of the game changes. If the file
        // doesn't exist yet, it is created with the invalid values alone.
        void AddInvalidValues()
        {
            var path = PathOf(key);
            var document = File.Exists(path) ? JObject.Parse(File.ReadAllText(path)) : [];
            // Json.NET skips nulls in a merge by default, which would leave the valid values in
            // place.
            document.Merge(
                JObject.Parse($"{{ value: {invalidValues} }}"),
                new() { MergeNullValueHandling = MergeNullValueHandling.Merge });
            File.WriteAllText(path, document.ToString());
        }
    }

    /// <summary>
    /// The first text breaks off and must be reported once. The second is valid JSON that merely
    /// lacks MaxScore, so nothing is reported, yet the score must still be recovered.
    /// </summary>
    [Theory]
    [InlineData("""{ "value": { "MaxSc""", 1)]
    [InlineData("""{ "value": { "CountOfGames": 7 } }""", 0)]
    public void The_all_time_best_score_survives_a_damaged_or_incomplete_user_document(
        string content, int reportedErrors)
    {
        PlayAndLeave();
        File.WriteAllText(PathOf("user_UserData"), content);

        Program.Start();
        Host.Run(1);

        Assert.Equal(BestScore, SavesManager.UserInfo.Value.MaxScore);
        Assert.Equal(BestScore, AllTimeBestScore);
        Assert.Equal(reportedErrors, Program.Failures.Count(static line => line.Contains("user_UserData")));
    }

    [Fact]
    public void This_years_best_score_survives_a_damaged_document()
    {
        Program.Start();
        // The score is entered into the statistics directly, and it is their own document that is
        // damaged below.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(BestScore));
        Restart();
        DamageOrDelete(PathOf("stats_UserStats"), isDeleted: false);

        Program.Start();
        Assert.Equal(BestScore, SavesManager.StatsInfo.Value.GetScoreValueByType(ScoreInfo.ScoreType.ThisYear));
    }

    [Theory]
    [InlineData(EconomyManager.FileNameInventory, false), InlineData(EconomyManager.FileNamePendingRewards, false)]
    [InlineData(EconomyManager.FileNameInventory, true), InlineData(EconomyManager.FileNamePendingRewards, true)]
    public void Coins_and_pending_rewards_survive_a_damaged_or_deleted_document(string key, bool isDeleted)
    {
        Program.Start();
        var pending = Economy.PrepareReward(new([new(RewardType.Coins, 50)]), default, DateTime.MaxValue)!.Value;
        Economy.StoreReward(new CoinsData(100), "test");
        Host.Run(0.1);
        Restart();
        DamageOrDelete(PathOf(key), isDeleted);

        Program.Start();
        // The 50 pending coins aren't part of this amount: 200 + 100 = 300. A result of 350 would
        // mean that recovery had paid them out.
        Assert.Equal(InitialCoins + 100, Economy.GetItemAmount<CoinsData>());
        Assert.Equal(50, Economy.GetRewardInfo(pending).Single().Amount);
        AssertNothingFailed();
    }

    [Fact]
    public void A_warning_appears_when_saving_has_failed_for_several_seconds()
    {
        Program.Start();
        var note = Scene.Find<SaveFailureWarning>()!.warning!;
        // The new file cannot be written while there is a folder of its name.
        var obstacle = Directory.CreateDirectory(PathOf("user_UserData") + ".temp");

        // Each change gives the game something new to save, and Finish makes sure that the attempt
        // is over before time passes.
        SavesManager.UserInfo.ChangeValue(static user => user.MaxScore++);
        DiskQueue.Finish();
        Host.Run(1);
        // After one second of failure there is no warning yet; it must be there after four.
        Assert.False(note.ActiveInHierarchy);
        Host.Run(3);
        Assert.True(note.ActiveInHierarchy);

        // The next successful save must hide the warning again.
        obstacle.Delete();
        SavesManager.UserInfo.ChangeValue(static user => user.MaxScore++);
        DiskQueue.Finish();
        Host.Run(0.1);
        Assert.False(note.ActiveInHierarchy);
    }

    [Fact]
    public void Failed_saves_are_retried_while_the_game_is_idle()
    {
        SafeFile.LockTimeout = TimeSpan.Zero;
        Program.Start();
        var preferences = Path.Combine(Folders.Root, "preferences.json");
        // The new files cannot be written while there are folders of their names.
        string[] obstacles = [PathOf("user_UserData") + ".temp", preferences + ".new"];
        foreach (var obstacle in obstacles) Directory.CreateDirectory(obstacle);

        SavesManager.UserInfo.ChangeValue(static user => user.MaxScore = BestScore);
        Prefs.SetInt("level", 7);
        Prefs.SaveSoon();
        Host.Run(60);
        // Nothing is changed after this, so only a retry of the failed saves can bring the values
        // to disk.
        foreach (var obstacle in obstacles) Directory.Delete(obstacle);
        Host.Run(6);

        // This waits up to ten seconds of real time, because the disk work doesn't finish in step
        // with the frames that Host runs.
        var isAllSaved = SpinWait.SpinUntil(static () => !DiskQueue.HasFailedWork, TimeSpan.FromSeconds(10));
        Assert.True(isAllSaved);
        DiskQueue.Finish();   // newer versions may still be waiting for their turn
        var user = JObject.Parse(File.ReadAllText(PathOf("user_UserData")));
        Assert.Equal(BestScore, (long)user["value"]!["MaxScore"]!);
        Assert.Equal(7, (int)JObject.Parse(File.ReadAllText(preferences))["level"]!);
    }

    [Fact]
    public void Players_who_quit_are_told_if_saving_fails()
    {
        Program.Start();
        // The new file cannot be written while there is a folder of its name.
        Directory.CreateDirectory(PathOf("user_UserData") + ".temp");
        SavesManager.UserInfo.ChangeValue(static user => user.MaxScore++);
        // The save must have failed before Escape is pressed, as the popup's text depends on it.
        DiskQueue.Finish();

        Player.PressEscape();
        var question = Assert.IsType<PopupExitAppScreen>(RunningGame.CurrentScreen);
        Assert.Equal("Can’t save your progress. Is the disk full?", question.text!.Text);
    }

    /// <summary>Describes the player's progress and pending rewards, one fact per line.</summary>
    string[] DescribeProgress()
    {
        var level = LoadJourney().GetActiveEventSaveData()!;
        var games = SimpleStorage.Instance.Load<GameRewardControllerData>("GameRewardControllerData", null);
        var days = ZorvaneDailyChallengeManager.Instance;
        var gems = ZorvaneDailyChallengeManager.GetCollectedGemsItems();
        var plant = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;
        var bonus = Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>().Value!;
        var missions = Scene.Container.Resolve<IMissionsEntryPoint>().Manager;
        var stats = GameLevelStatsManager.Instance;

        // Separate lines let a failed comparison show which fact differs. The missions are sorted
        // by state, so their order doesn't matter.
        return
        [
            $"{Economy.GetItemAmount<CoinsData>()} coins",
            $"{games?.PendingGameModeRewards.Count} games to pay",
            $"{level.LevelCompleted} levels of the journey",
            $"{level.LevelPendingIds.Values.Count(Economy.HasReward)} chests",
            $"{level.MedallionsCollected} medallions",
            $"{bonus.HighestLevelWon} bonus levels",
            $"{stats.GetLevelNumberOfAttempts("level")} attempts",
            $"{stats.GetAmountOfPurchases("level", RewardType.Arrow)} purchases",
            $"{days.NumberOfChallengesCompleted()} daily challenges",
            $"Today's can be won: {days.DailyChallangeAvailableToday()}",
            $"{gems.Sum(static month => month.AwardsCount)} gems",
            $"Another gem to take: {days.HasPendingGem()}",
            $"{plant.Collected} leaves",
            $"{missions.GetCumulativeXp()} points for missions",
            .. missions.GetMissions().Select(static mission => $"Mission: {mission.State}").Order(),
        ];
    }

    /// <summary>Makes progress in many areas of the game, and collects some of the rewards.</summary>
    void MakeProgress()
    {
        Program.Start();
        Host.Run(1);
        var journey = LoadJourney();
        // Completes levels 1 to 9. One chest is then collected while others remain, so that both a
        // chest that comes back and one that vanishes would change the count.
        for (var level = 1; level < 10; level++)
        {
            journey.ProgressionEventLevelCompleted(journey.GetGameLevelIntent(level, "").Info!.LevelInfo!);
        }

        var chests = journey.GetActiveEventSaveData()!.LevelPendingIds.Values;
        Economy.CollectAllReward(chests.First(Economy.HasReward));

        var unpaidGame = new GameRewardControllerData
        {
            PendingGameModeRewards = { [GameLogic.GameMode.Journey] = EconomyManager.RewardPlace.JourneyWin },
        };
        SimpleStorage.Instance.Save("GameRewardControllerData", unpaidGame);

        var bonus = Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>();
        bonus.ChangeValue(static levels => levels.HighestLevelWon = 7);
        GameLevelStatsManager.Instance.SetGameFinished("level");
        GameLevelStatsManager.Instance.SetAmountOfPurchases("level", RewardType.Arrow, 2);

        var days = ZorvaneDailyChallengeManager.Instance;
        // Wins as many days as the second gem target asks for, then takes one gem.
        DebugDailyChallenge.WinDays(CalendarModel.Today, days.MonthGemsTargets[1]);
        days.CollectPendingGem();

        var plant = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;
        plant.Collect(8, Objective.CollectionSource.Tile);

        var missions = Scene.Container.Resolve<IMissionsEntryPoint>().Manager.GetMissions();
        // Two missions are completed but only the first is collected, which leaves one reward
        // waiting.
        foreach (var mission in missions.Take(2)) mission.DebugCompleteMission();
        missions[0].Collect();
        Host.Run(1);
    }

    /// <summary>The documents are first damaged, then deleted, as by a disk clean-up tool.</summary>
    [Theory]
    [InlineData("progression_event_*"), InlineData("sync_month_*"), InlineData("sync_daily_*")]
    [InlineData("collection_events_save"), InlineData("daily_tasks_user_data"), InlineData("*")]
    public void Progress_survives_damaged_or_deleted_documents_and_is_rewarded_once(string lost)
    {
        MakeProgress();
        var reached = DescribeProgress();
        // Progress of zero would look the same after a loss, so each number must have moved. A
        // value such as 10 passes, since only a leading "0 " is rejected.
        Assert.DoesNotContain(reached, static fact => fact.StartsWith("0 "));

        // The second round starts from what the first one recovered, so the recovered state must
        // itself be saved and backed up.
        foreach (var isDeleted in (bool[])[false, true])
        {
            Restart();
            foreach (var path in FindBackedUpDocuments(lost)) DamageOrDelete(path, isDeleted);

            Program.Start();
            Host.Run(1);
            // A smaller number means lost progress, a larger one a reward given twice.
            Assert.Equal(reached, DescribeProgress());
        }
        AssertNothingFailed();
    }

    /// <summary>
    /// Returns only files that match both a name in BackedUpDocuments and the pattern, so even "*"
    /// spares documents without a backup. Intersect compares paths as text, which works because
    /// both lists come from the same folder.
    /// </summary>
    static IEnumerable<string> FindBackedUpDocuments(string pattern)
    {
        var folder = SimpleStorage.Instance.SavePath;
        return BackedUpDocuments.Names
            .SelectMany(name => Directory.GetFiles(folder, name + ".json"))
            .Intersect(Directory.GetFiles(folder, pattern + ".json"));
    }
}
