namespace Zorvane.Scripts.Screens;

/// <summary>Stands in for the medallions of the journeys.</summary>
public sealed class ProgressionEventsAwardsScreen : BackwardScreen<ProgressionEventMapIntent>
{
    public static SceneObject Build() => Look.Box("ProgressionEventsAwardsScreen").Fill().Add(out ProgressionEventsAwardsScreen _);

    public override string ScreenName() => ScreenNames.JourneyAwardsScreen;
}
