/*
 * Builds the calendar page: the gem, the calendar card, the area for today's challenge and the
 * back button. It fills the screen's fields, which OnScreenLoaded and ChangePlayButtonState rely
 * on later.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public partial class DailyCalendarScreen
{
    const float NeededHeight = 1860;

    public static SceneObject Build() => Build<DailyCalendarScreen>("DailyCalendarScreen", out _);

    /// <summary>
    /// The type parameter lets a derived screen reuse this page with its own component, while the
    /// fields set here stay those of the base class.
    /// </summary>
    protected static SceneObject Build<TScreen>(string name, out TScreen screen)
        where TScreen : DailyCalendarScreen, new()
    {
        var page = Page(name).Add(out screen);
        var gem = Box("Gem").Size(220, 220).Pin(Align.Center, 0, 620);
        screen.gemsParents = [gem];

        var calendar = CalendarView.Build().Pin(Align.Center, 0, 30).Get(out screen.calendarView);
        var today = BuildToday(screen).Pin(Align.Center, 0, -560);
        var backButton = RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60)
            .OnClick<DailyCalendarScreen>(screen, static s => s.OnBackButton());

        // The back button stays outside this box, so scaling the content down on a low screen
        // leaves its size and place alone.
        var content = Box("Content").Fill().ScaledDownBelow(NeededHeight).With(gem, calendar, today);
        return page.With(content, backButton);
    }

    /// <summary>
    /// Creates the play button for today's challenge, and the row that replaces it once the challenge is won.
    /// </summary>
    static SceneObject BuildToday(DailyCalendarScreen screen)
    {
        var playButton = MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142).Pin(Align.Center)
            .OnClick(screen, static s => s.OnClickPlayButton());
        var done = DailyChallengeWidget.BuildDone(out screen.nextChallenge).Pin(Align.Center);
        // Disable lists no object, so neither the button nor the row is visible in other months.
        screen.playButtonState = new()
        {
            { CalendarPlayButtonType.Disable },
            { CalendarPlayButtonType.AvailableToPlay, playButton },
            { CalendarPlayButtonType.Completed, done },
        };
        return Box("Today").Size(984, 142).With(playButton, done);
    }
}
