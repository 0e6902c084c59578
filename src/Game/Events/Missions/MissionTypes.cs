namespace Zorvane.Missions;

/// <summary>What missions ask for, as servers and saved files name it.</summary>
public static class MissionTypes
{
    public const string
        LoginDailyKey = "login_daily",
        AchieveXClassicScore = "achieve_x_classic_score",
        ClearXRowsKey = "clear_x_rows",
        ClearXColumnsKey = "clear_x_columns",
        ClearXRegionsKey = "clear_x_regions",
        PerformXCombosKey = "perform_x_combos",
        PerformXStreaksKey = "perform_x_streaks",
        PlaceXShapes = "place_x_shapes",
        PlayXGamesKey = "play_x_games",
        PlayXJourneyLevels = "play_x_journey_levels",
        CompleteTodayDc = "complete_today_dc",
        CollectXGems = "collect_x_gems",
        GrowPlantXTimes = "grow_plant_x_times",
        /// <summary>To finish so many of the others. The first letter is Cyrillic.</summary>
        CollectXMissionsKey = "\u0441omplete_x_tasks_for_daily_goal";
}
