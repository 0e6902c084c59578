using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>Base class for mission tests. They can replace the missions of the server.</summary>
public abstract class MissionsTest : GameTest, IMissionsConfigLoader
{
    /// <summary>
    /// A single tile clears the lowest row and the first column at once. Figures of 3 × 3 tiles never fit.
    /// </summary>
    protected const string AlmostLostBoard = """
        ##.#.#.#.
        #.#.#.#.#
        ##.#.#.#.
        #.#.#.#.#
        ##.#.#.#.
        #.#.#.#.#
        ##.#.#.#.
        #.#.#.#.#
        ########.
        """;

    public DailyMissionsConfig Config { get; private set; } = new([], null);

    protected static IMissionsManager Manager => Scene.Container.Resolve<IMissionsEntryPoint>().Manager;

    protected static MissionData[] Missions =>
        [.. Manager.GetMissions().Select(static mission => mission.GetMissionData())];

    Task IMissionsConfigLoader.FetchConfigsToCache(InitCallResponse response) => Task.CompletedTask;
    void IMissionsConfigLoader.LoadAllocationFromCache() { }

    protected static Mission Get(string type) => Manager.GetMissions().Single(mission => mission.Type == type);
    protected static MissionData Data(string type) => Get(type).GetMissionData();

    /// <summary>Creates an allocation that lasts until 4 June 2026.</summary>
    protected static MissionAllocation Offer(int missionCount, params IEnumerable<MissionConfig> missions) => new()
    {
        EndsAt = new(2026, 6, 4),
        DailyTasksDisplayNumber = missionCount,
        Missions = [.. missions],
    };

    /// <summary>Creates a mission with a reward of 10 XP. The game ignores the coins.</summary>
    protected static MissionConfig Goal(string type, int target, double multiplier = 0, string? title = null) => new()
    {
        Uuid = $"{type}-{target}-{multiplier}",
        MissionType = type,
        TargetValue = target,
        TitleTranslationKey = title,
        Rewards = [new() { RewardType = "coins", Quantity = 3 }, new() { RewardType = "xp", Quantity = 10 }],
        TierParameters = new() { ScoreMultiplier = (float)multiplier },
    };

    /// <summary>Missions that can always be completed.</summary>
    protected static MissionConfig[] UnconditionalMissions { get; } =
    [
        Goal(ClearXRowsKey, 5),
        Goal(ClearXColumnsKey, 2),
        Goal(PlaceXShapes, 4),
        Goal(PlayXGamesKey, 2),
        Goal(PerformXCombosKey, 2),
    ];

    /// <summary>Missions that the server can offer in place of <see cref="UnconditionalMissions"/>.</summary>
    protected static MissionConfig[] OtherMissions { get; } =
        [Goal(ClearXRowsKey, 50), Goal(ClearXColumnsKey, 20), Goal(PlaceXShapes, 40)];

    /// <summary>
    /// Starts the game, or kills and restarts it if it is running. XP levels start at 0, 5 and 50 XP.
    /// </summary>
    protected void StartWith(MissionAllocation? allocation)
    {
        if (Scene.Find<ScreenManager>() is not null)
        {
            Host.Frame();   // saves the latest changes
            Restart();
        }

        Config = new([new("seed", 0), new("leaf", 5), new("tree", 50)], allocation);
        Program.Start(container => container.Replace<IMissionsConfigLoader>().FromInstance(this));
    }

    /// <summary>Replaces the missions while the game is running.</summary>
    protected void ServeNow(MissionAllocation allocation)
    {
        Serve(allocation);
        Manager.Refresh();
    }

    /// <summary>Replaces the missions that the game receives at its next request.</summary>
    protected void Serve(MissionAllocation allocation) => Config = Config with { MissionAllocation = allocation };

    protected static void GoToMissionsTab()
    {
        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Missions, animated: true, source: "", skipPopups: true);
    }

    protected static void Move(
        string level = "classic", int rows = 0, int columns = 0, int regions = 0, int combos = 0, int streak = 0)
    {
        ScoreChanging move = new(1, Scene.Container.Resolve<IRemoteConfig>())
        {
            Rows = rows,
            Columns = columns,
            Regions = regions,
            Combos = combos,
            Streak = streak,
            GameController = Scene.Find<GameControllerVexo>(),
        };
        Scene.Container.Signals.Fire(new MoveFinishedSignal(level, move));
    }
}
