using static Zorvane.Missions.MissionTypes;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Configs;

/// <summary>The icon of each mission type.</summary>
public sealed class SmarterTasksIconConfig : Asset
{
    public sealed record SmarterTaskIcon(string TaskType, Sprite Icon)
    {
        /// <summary>The same sprite, because icons are tinted where they are shown.</summary>
        public Sprite IconWhite => Icon;
    }

    public SmarterTaskIcon[] SmarterTaskIcons =
    [
        new(LoginDailyKey, Icons.Calendar), new(AchieveXClassicScore, Icons.Crown),
        new(ClearXRowsKey, Icons.Row), new(ClearXColumnsKey, Icons.Column), new(ClearXRegionsKey, Icons.Box),
        new(PerformXCombosKey, Icons.Combo), new(PerformXStreaksKey, Icons.Flame), new(PlaceXShapes, Icons.Figure),
        new(PlayXGamesKey, Icons.Play), new(PlayXJourneyLevels, Icons.Flag), new(CompleteTodayDc, Icons.Daily),
        new(CollectXGems, Icons.Gem), new(GrowPlantXTimes, Icons.Plants), new(CollectXMissionsKey, Icons.Star),
    ];

    /// <summary>Returns null if the mission type has no icon.</summary>
    public SmarterTaskIcon? TryGetSmarterTaskIcon(string type) => Array.Find(SmarterTaskIcons, icon => icon.TaskType == type);
}
