using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyScreen
{
    public static SceneObject Build()
    {
        var page = RootPage("DailyScreen").Add(out DailyScreen screen).With(
            LobbyContent.Build(Title("Daily", Huge).Term("Lobby/Daily")).With(
                CalendarView.Build().Pin(Align.Center, 0, 122).Get(out screen.calendarView),
                Card("Gems").Size(984, 240).Pin(Align.Center, 0, -450).With(
                    DailyProgressView.Build(888, gemSize: 96, out var days).Pin(Align.Bottom, 0, 18).Get(out screen.progressView),
                    days.Pin(Align.Top, 0, 18).FillWidth(Edge)),
                BuildToday(screen).Pin(Align.Center, 0, -666)),
            RoundButton(Icons.Menu).With(SettingsTooltip.Build())
                .Pin(Align.TopLeft, Edge, 60).OnClick(screen, static s => s.OpenSettings()),
            CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby).Pin(Align.TopRight, Edge, 66));
        ProgressionEventNavigation.Build(LobbyScreen.Daily).SetParent(page);
        TooltipTutorial.Build().Get(out screen.missedDayHint).SetParent(page);   // on top of the tabs, because its hand can overlap them
        return page;
    }

    /// <summary>
    /// Creates the row with the play button for today's challenge and the button for the collected gems.
    /// </summary>
    static SceneObject BuildToday(DailyScreen screen)
    {
        var today = Box("Today").Size(984, 142).Add(out DailyChallengeWidget widget).With(
            MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142)
                .Pin(Align.Center).Add(out screen.playButton).Get(out SceneObject play)
                .OnClick(screen, static s => s.OnClickPlayButton()),
            DailyChallengeWidget.BuildDone(out widget.nextChallenge).Pin(Align.Center).Get(out SceneObject done),
            RoundButton(Icons.Gem).Pin(Align.Right, 24)
                .OnClick(widget, static w => w.OnClickCollectionsButton()).Get(out SceneObject gems));
        widget.challengeAvailableState = new() { { Bool.False, done }, { Bool.True, play } };
        widget.gemsState = new() { { Bool.False }, { Bool.True, gems } };
        screen.screenWidgets = [widget];
        return today;
    }
}
