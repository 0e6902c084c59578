using static Zorvane.Scripts.Screens.GardenPath;

namespace Zorvane.Scripts.Configs;

public sealed partial class ProgressionEventDefaultConfig
{
    /// <summary>The height of the first level's map element, which leaves room for the play button.</summary>
    const float FirstHeight = 446;

    public static ProgressionEventDefaultConfig Create() => new()
    {
        awardsConfig = ProgressionEventDefaultLook.Awards,
        mapConfig = ProgressionEventDefaultLook.Colors,
        progressLineElement = ProgressionEventDefaultLook.ProgressLine,
        firstElement = MapElementController.Build("FirstLevel", 1, FirstHeight),
        mapElements =
        [
            .. Enumerable.Range(1, Period)
                .Select(static level => MapElementController.Build($"Level{level}", level)),
        ],
        lastElement = MapElementController.Build("LastLevel", 1),
        mapCongrats = MapElementController.BuildEnd(),
        mapPipeStart = MapPipeElementController.Build("WayStart", Points(1, FirstHeight, from: -2.5f, to: 0)),
        // Odd-numbered levels need no segment here, because the segment of the level below extends up to them.
        mapPipeGroups =
        [
            .. new[] { Period, Period / 2 }.Select(static level =>
                MapPipeElementController.Build($"Way{level}", Points(level, LevelHeight, from: -0.75f, to: 1))),
        ],
        mapPipeEnd = MapPipeElementController.Build(
            "WayEnd",
            new(0, LevelHeight),
            new(0, LevelHeight + MapElementController.DoorHeight)),
    };
}
