using static Zorvane.Missions.MissionTypes;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Configs;

/// <summary>Maps mission types to their icons.</summary>
public sealed class SmarterTasksIconConfig : Asset
{
    public sealed record SmarterTaskIcon(string TaskType, Sprite Icon)
    {
        /// <summary>
        /// Same as <see cref="Icon"/>. No separate white sprite is needed, because icons are tinted on display.
        /// </summary>
        public Sprite IconWhite => Icon;
    }

    public SmarterTaskIcon[] SmarterTaskIcons =
    [
        new(LoginDailyKey, Icons.Calendar),
        new(AchieveXClassicScore, Icons.Crown),
        new(ClearXRowsKey, Icons.Row),
        new(ClearXColumnsKey, Icons.Column),
        new(ClearXRegionsKey, Icons.Box),
        new(PerformXCombosKey, Icons.Combo),
        new(PerformXStreaksKey, Icons.Flame),
        new(PlaceXShapes, Icons.Figure),
        new(PlayXGamesKey, Icons.Play),
        new(PlayXJourneyLevels, Icons.Flag),
        new(CompleteTodayDc, Icons.Daily),
        new(CollectXGems, Icons.Gem),
        new(GrowPlantXTimes, Icons.Plants),
        new(CollectXMissionsKey, Icons.Star),
    ];

    /// <summary>Returns the icon of a mission type, or null if it has none.</summary>
    public SmarterTaskIcon? TryGetSmarterTaskIcon(string type) =>
        Array.Find(SmarterTaskIcons, icon => icon.TaskType == type);
}
