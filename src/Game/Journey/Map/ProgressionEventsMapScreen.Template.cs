using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventsMapScreen
{
    public static SceneObject Build()
    {
        var page = Box("ProgressionEventsMapScreen").Fill().Add(out ProgressionEventsMapScreen screen).With(
            ProgressionEventMapView.Build().Get(out screen.mapView).Get(out SceneObject map),
            Pill(Icons.Clock, "").Pin(Align.Top, 0, 190).Get(out SceneObject time).With(TimerView.Build().Get(out screen.timeLeftView)),
            ProgressionEventsPlayButtonView.Build().Pin(Align.Bottom, 0, 48).Get(out screen.playButtonView)
                .OnClick(screen, static s => s.OnClickPlayLevelButton()),
            ShareButtonUI.Build().Pin(Align.Top).Get(out screen.shareButton));
        screen.buildInConfig = ProgressionEventDefaultConfig.Create();
        screen.eventStates = [];
        screen.eventStates.Add(EventStates.Active, map, time);
        screen.eventStates.Add(EventStates.None);
        return page;
    }
}
