/*
 * Supplies a fixed, built-in missions config in place of the downloaded one. The whole config is
 * built together with the object, so it is complete before either loading method is called. Create
 * fills in what the test missions share, and GetTitle picks the translation key by mission type.
 */
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Scripts.Missions;

/// <summary>Missions of nearly every type, for testing. Needs no files from the server.</summary>
public sealed class DebugMissionsAllocation : IMissionsConfigLoader
{
    const string Terms = "Screen_LobbyScreen/DailyTasks/";

    /// <summary>
    /// The period is computed once, from the time of creation, so IsSameAs sees the config of
    /// another launch as a different allocation. With 10 XP per mission, the first reward passes
    /// the 5 XP of level 2, and the fifth reaches the 50 XP of level 3.
    /// </summary>
    public DailyMissionsConfig Config { get; } = new(
        [new($"{Terms}Level/Seed", 0), new($"{Terms}Level/Sprout", 5), new($"{Terms}Level/Leaf", 50)],
        new()
        {
            StartsAt = Time.Utc.AddDays(-5),
            EndsAt = Time.Utc.AddDays(2),
            DailyTasksDisplayNumber = 99,
            Missions =
            [
                Create("a", CollectXMissionsKey, target: 5),
                Create("b", PlaceXShapes, target: 3),
                Create("c", LoginDailyKey, target: 1),
                Create("d", PlayXGamesKey, target: 2),
                Create("e", ClearXRowsKey, target: 2),
                Create("f", ClearXColumnsKey, target: 2),
                Create("g", ClearXRegionsKey, target: 2),
                Create("h", GrowPlantXTimes, target: 1),
                Create("i", CompleteTodayDc, target: 1),
                Create("j", PlayXJourneyLevels, target: 10),
                Create("k", CollectXGems, target: 25),
                Create("l", AchieveXClassicScore, target: 1),
            ],
        });

    public Task FetchConfigsToCache(InitCallResponse response) => Task.CompletedTask;
    public void LoadAllocationFromCache() { }

    /// <summary>
    /// Sets no TierParameters, so the classic score mission falls back to a multiplier of 1 and
    /// requires the week's best score itself.
    /// </summary>
    static MissionConfig Create(string uuid, string type, int target) => new()
    {
        Uuid = uuid,
        MissionType = type,
        TargetValue = target,
        Tier = 1,
        TitleTranslationKey = Terms + GetTitle(type),
        Rewards = [new() { Name = 18, RewardType = "xp", Quantity = 10 }],
    };

    /// <summary>Only for these missions. The server sends the titles of its own.</summary>
    static string GetTitle(string type) => type switch
    {
        CollectXMissionsKey => "Labels/DailyGoal",
        LoginDailyKey => "Task/Login",
        PlayXGamesKey => "Task/Games",
        ClearXRowsKey => "Task/Rows",
        ClearXColumnsKey => "Task/Columns",
        ClearXRegionsKey => "Task/Squares3x3",
        PlaceXShapes => "Task/Shapes",
        AchieveXClassicScore => "SmartTask/AchieveClassic",
        _ => "Labels/Extra",
    };
}
