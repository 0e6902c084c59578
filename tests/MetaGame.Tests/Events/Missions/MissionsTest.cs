using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>A running game that has the missions of the test.</summary>
public abstract class MissionsTest : GameTest, IMissionsConfigLoader
{
    /// <summary>One cell clears the lowest row, the next the first column, and then nothing larger has room.</summary>
    protected const string LastMoves = """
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
    protected static MissionData[] Missions => [.. Manager.GetMissions().Select(static mission => mission.GetMissionData())];

    Task IMissionsConfigLoader.FetchConfigsToCache(InitCallResponse response) => Task.CompletedTask;
    void IMissionsConfigLoader.LoadAllocationFromCache() { }

    protected static Mission Get(string type) => Manager.GetMissions().Single(mission => mission.Type == type);
    protected static MissionData Data(string type) => Get(type).GetMissionData();

    /// <summary>Missions that pay 10 each, and levels at 0, 5 and 50.</summary>
    protected static MissionAllocation Offer(int shown, params IEnumerable<MissionConfig> missions) => new()
    {
        EndsAt = new(2026, 6, 4), DailyTasksDisplayNumber = shown, Missions = [.. missions],
    };

    protected static MissionConfig Ask(string type, int target, double multiplier = 0) => new()
    {
        Uuid = $"{type}-{target}-{multiplier}", MissionType = type, TargetValue = target,
        Rewards = [new() { RewardType = "coins", Quantity = 3 }, new() { RewardType = "xp", Quantity = 10 }],
        TierParameters = new() { ScoreMultiplier = (float)multiplier },
    };

    /// <summary>Missions that can always be done, whatever the day.</summary>
    protected static MissionConfig[] Always { get; } =
        [Ask(ClearXRowsKey, 5), Ask(ClearXColumnsKey, 2), Ask(PlaceXShapes, 4), Ask(PlayXGamesKey, 2), Ask(PerformXCombosKey, 2)];

    /// <summary>Starts the game, or starts it again after it was killed.</summary>
    protected void StartWith(MissionAllocation allocation)
    {
        if (Scene.Find<ScreenManager>() is not null)
        {
            Host.Frame();   // keeps what the last one changed
            Restart();
        }
        Config = new([new("seed", 0), new("leaf", 5), new("tree", 50)], allocation);
        Program.Start(container => container.Replace<IMissionsConfigLoader>().FromInstance(this));
    }

    /// <summary>The server has other missions while the game runs.</summary>
    protected void Bring(MissionAllocation allocation)
    {
        Serve(allocation);
        Manager.Refresh();
    }

    /// <summary>The game gets them when it asks the next time.</summary>
    protected void Serve(MissionAllocation allocation) => Config = Config with { MissionAllocation = allocation };

    protected static void Move(string level = "classic", int rows = 0, int columns = 0, int regions = 0, int combos = 0, int streak = 0) =>
        Scene.Container.Signals.Fire(new MoveFinishedSignal(level, new(1, Scene.Container.Resolve<IRemoteConfig>())
        {
            Rows = rows, Columns = columns, Regions = regions, Combos = combos, Streak = streak,
        }));
}
