namespace Zorvane.Missions;

/// <summary>The mission types, as named by the server and in save files.</summary>
public static class MissionTypes
{
    /// <summary>
    /// Complete a number of other missions. The server spells this key with a Cyrillic first letter.
    /// </summary>
    public const string CollectXMissionsKey = "\u0441omplete_x_tasks_for_daily_goal";
    public const string PlayXGamesKey = "play_x_games";
    public const string LoginDailyKey = "login_daily";
    public const string PerformXCombosKey = "perform_x_combos";
    public const string PerformXStreaksKey = "perform_x_streaks";
    public const string ClearXRowsKey = "clear_x_rows";
    public const string ClearXColumnsKey = "clear_x_columns";
    public const string ClearXRegionsKey = "clear_x_regions";
    public const string PlaceXShapes = "place_x_shapes";
    public const string GrowPlantXTimes = "grow_plant_x_times";
    public const string CompleteTodayDc = "complete_today_dc";
    public const string PlayXJourneyLevels = "play_x_journey_levels";
    public const string CollectXGems = "collect_x_gems";
    public const string AchieveXClassicScore = "achieve_x_classic_score";

    public static IReadOnlyList<string> All { get; } =
    [
        CollectXMissionsKey,
        PlayXGamesKey,
        LoginDailyKey,
        PerformXCombosKey,
        PerformXStreaksKey,
        ClearXRowsKey,
        ClearXColumnsKey,
        ClearXRegionsKey,
        PlaceXShapes,
        GrowPlantXTimes,
        CompleteTodayDc,
        PlayXJourneyLevels,
        CollectXGems,
        AchieveXClassicScore,
    ];
}
