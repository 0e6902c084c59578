namespace Zorvane.Scripts.Screens;

/// <summary>Stands in for the map of the journey.</summary>
public sealed class ProgressionEventsMapScreen : BackwardScreen<ProgressionEventMapIntent>
{
    public static SceneObject Build() => Look.Box("ProgressionEventsMapScreen").Fill().Add(out ProgressionEventsMapScreen _);

    public override string ScreenName() => ScreenNames.ProgressionEventMap;
    /// <summary>The player has seen the map of this journey in this run.</summary>
    public static bool OpenedMapForEvent(int eventId) => false;
}
