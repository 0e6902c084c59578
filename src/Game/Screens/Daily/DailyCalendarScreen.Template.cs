using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public partial class DailyCalendarScreen
{
    const float NeededHeight = 1860;

    public static SceneObject Build() => Build<DailyCalendarScreen>("DailyCalendarScreen", out _);

    protected static SceneObject Build<TScreen>(string name, out TScreen screen) where TScreen : DailyCalendarScreen, new()
    {
        var page = Page(name).Add(out screen).With(
            Box("Content").Fill().ScaledDownBelow(NeededHeight).With(
                Box("Gem").Size(220, 220).Pin(Align.Center, 0, 620).Get(out SceneObject gem),
                CalendarView.Build().Pin(Align.Center, 0, 30).Get(out screen.calendarView),
                Box("Today").Size(984, 142).Pin(Align.Center, 0, -560).With(
                    MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142).Pin(Align.Center).Get(out SceneObject play)
                        .OnClick<DailyCalendarScreen>(screen, static s => s.OnClickPlayButton()),
                    DailyChallengeWidget.BuildDone(out screen.nextChallenge).Pin(Align.Center).Get(out SceneObject done))),
            RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60).OnClick<DailyCalendarScreen>(screen, static s => s.OnBackButton()));
        screen.gemsParents = [gem];
        screen.playButtonState = new()
        {
            CalendarPlayButtonType.Disable, { CalendarPlayButtonType.AvailableToPlay, play }, { CalendarPlayButtonType.Completed, done },
        };
        return page;
    }
}
