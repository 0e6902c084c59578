namespace Zorvane.Scripts.Screens;

/// <summary>Shows the medallions that the player won on the journey.</summary>
public sealed class PopupProgressionEventsEndAwards : PopupProgressionEventsEndBase
{
    public static SceneObject Build() => Build<PopupProgressionEventsEndAwards>("End", "The journey is over", "What you won on the way is yours to keep.");

    protected override string GetDetails() => "endAwards";
}
