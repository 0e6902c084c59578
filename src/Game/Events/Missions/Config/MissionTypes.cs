namespace Zorvane.Missions;

/// <summary>The mission types, as named by the server and in save files.</summary>
public static class MissionTypes
{
    public const string
        // Complete a number of other missions. The server spells this key with a Cyrillic first letter.
        CollectXMissionsKey = "\u0441omplete_x_tasks_for_daily_goal",
        PlayXGamesKey = "play_x_games",
        LoginDailyKey = "login_daily",
        PerformXCombosKey = "perform_x_combos",
        PerformXStreaksKey = "perform_x_streaks",
        ClearXRowsKey = "clear_x_rows",
        ClearXColumnsKey = "clear_x_columns",
        ClearXRegionsKey = "clear_x_regions",
        PlaceXShapes = "place_x_shapes",
        GrowPlantXTimes = "grow_plant_x_times",
        CompleteTodayDc = "complete_today_dc",
        PlayXJourneyLevels = "play_x_journey_levels",
        CollectXGems = "collect_x_gems",
        AchieveXClassicScore = "achieve_x_classic_score";

    public static IReadOnlyList<string> All { get; } =
    [
        CollectXMissionsKey, PlayXGamesKey, LoginDailyKey, PerformXCombosKey, PerformXStreaksKey, ClearXRowsKey, ClearXColumnsKey,
        ClearXRegionsKey, PlaceXShapes, GrowPlantXTimes, CompleteTodayDc, PlayXJourneyLevels, CollectXGems, AchieveXClassicScore,
    ];
}
