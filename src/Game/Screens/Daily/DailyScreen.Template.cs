/*
 * Lays out the daily challenge tab: calendar, card with the month's gems, and the row for playing
 * today's challenge. Build creates the screen component first, because the parts store themselves
 * in its fields and their click handlers need it.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyScreen
{
    public static SceneObject Build(bool hasBackButton)
    {
        var page = RootPage("DailyScreen").Add(out DailyScreen screen);

        var title = Title("Daily", Huge).Term("Lobby/Daily");
        var calendar = CalendarView.Build().Pin(Align.Center, 0, 122).Get(out screen.calendarView);
        var progress = DailyProgressView.Build(888, gemSize: 96, out var days).Pin(Align.Bottom, 0, 18)
            .Get(out screen.progressView);
        // The progress view creates this text but leaves it unattached, so it has to be placed
        // here.
        days.Pin(Align.Top, 0, 18).FillWidth(Edge);
        var gems = Card("Gems").Size(984, 240).Pin(Align.Center, 0, -450).With(progress, days);
        var today = BuildToday(screen).Pin(Align.Center, 0, -666);

        var content = LobbyContent.Build(title).With(calendar, gems, today);
        screen.AddTabContent(content, hasBackButton);
        // On top of the tabs, because its hand can overlap them.
        TooltipTutorial.Build().Get(out screen.missedDayHint).SetParent(page);
        return page;
    }

    /// <summary>
    /// Creates the row with the play button for today's challenge and the button for the collected gems.
    /// </summary>
    static SceneObject BuildToday(DailyScreen screen)
    {
        // This widget gets no progress bar or gem parents, so its Refresh only switches the row's
        // states and sets the timer.
        var today = Box("Today").Size(984, 142).Add(out DailyChallengeWidget widget);
        screen.screenWidgets = [widget];

        // Clicks go through the screen to PlayDcButton, which plays the calendar's date and then
        // selects today again.
        var playButton = MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142).Pin(Align.Center)
            .Add(out screen.playButton).OnClick(screen, static s => s.OnClickPlayButton());
        var done = DailyChallengeWidget.BuildDone(out widget.nextChallenge).Pin(Align.Center);
        var gemsButton = RoundButton(Icons.Gem).Pin(Align.Right, 24)
            .OnClick(widget, static w => w.OnClickCollectionsButton());

        widget.challengeAvailableState = new() { { Bool.False, done }, { Bool.True, playButton } };
        // Without any gems, nothing takes the place of the hidden button.
        widget.gemsState = new() { { Bool.False }, { Bool.True, gemsButton } };
        return today.With(playButton, done, gemsButton);
    }
}
