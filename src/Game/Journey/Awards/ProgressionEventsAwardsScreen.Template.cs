/*
 * Builds the object tree of the awards page and wires it to the screen component. Build creates
 * that component first, because the header, notice and footer builders store their controls in its
 * fields and bind clicks to it. Three state maps then decide what is visible: awardsState swaps
 * the list and header for the notice, eventStates swaps the footer's contents, and timerState
 * picks the pieces of the timer row. OnResume sets them and calls MakeRoomForFooter after the
 * footer's content has been chosen, since the list's lower edge depends on the footer's height.
 */
using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventsAwardsScreen
{
    const float HeaderTop = 204;
    /// <summary>
    /// The header starts at 204 and is 106 high, so it ends at 310 and leaves a gap of 20 above the
    /// list. Change this together with HeaderTop or the header's size.
    /// </summary>
    const float ListTop = 330;
    const float FooterSpacing = 18;

    public static SceneObject Build()
    {
        var page = Box("ProgressionEventsAwardsScreen")
            .Fill()
            .Add(out CanvasGroup _)
            .Add(out GroupFadeLayer _)
            .Add(out ProgressionEventsAwardsScreen screen);
        screen.logScreenShownOnResume = true;

        var awards = Scroll("Awards")
            .Fill()
            .AsColumn(spacing: 36)
            .Padded(Edge, Edge, top: 24, bottom: 48)
            .Add(out SwipeComponent onAwards)
            .Get(out screen.scrollRect);
        screen.scrollRect.Changed.Wire(screen, static (s, position) => s.OnScroll(position));
        screen.content = screen.scrollRect.Content!;
        screen.cell = AwardsCollectionCell.Build();

        var header = BuildHeader(screen);
        var nothing = BuildNotice(screen).Add(out SwipeComponent onNothing);
        // The header belongs to the same state as the list, so the paging buttons disappear along
        // with it when there are no awards.
        screen.awardsState = new() { { Bool.True, awards, header }, { Bool.False, nothing } };

        screen.swipe = [onAwards, onNothing];
        // The list and the notice each have their own swipe component, because only one of them is
        // visible at a time and the swipe to the map has to work on both.
        foreach (var swipe in screen.swipe) swipe.onSwipe.Wire(screen, static (s, direction) => s.OnSwipe(direction));

        return page.With(awards, header, nothing, BuildFooter(screen));
    }

    /// <summary>Makes the list end just above the footer, whose height depends on its content.</summary>
    void MakeRoomForFooter()
    {
        // The height is read in the next line, so the layout has to be brought up to date with the
        // footer's current content first.
        Layout.RebuildNow(footer);
        // With a footer 200 high, the bottom inset is Edge + 200 + 18.
        scrollRect.Object.Fill(0, 0, ListTop, Edge + footer.Size.Y + FooterSpacing);
    }

    /// <summary>Builds the header: the months on the page, between the buttons for turning it.</summary>
    static SceneObject BuildHeader(ProgressionEventsAwardsScreen screen)
    {
        var previous = RoundButton(Icons.Back, "PreviousPage")
            .Pin(Align.Left)
            .Get(out screen.previousPageButton)
            .OnClick(screen, static s => s.OnCLickPreviousPageButton());
        var months = AwardsPageHeaderView.Build().Pin(Align.Center).Get(out screen.headerView);
        var next = RoundButton(Icons.Forward, "NextPage")
            .Pin(Align.Right)
            .Get(out screen.nextPageButton)
            .OnClick(screen, static s => s.OnClickNextPageButton());

        return Box("Header").Size(700, 106).Pin(Align.Top, 0, HeaderTop).With(previous, months, next);
    }

    /// <summary>Builds the notice that is shown while there are no awards.</summary>
    static SceneObject BuildNotice(ProgressionEventsAwardsScreen screen)
    {
        var whole = Box("Nothing").Fill().Add(out Image area);
        // The image is invisible but covers the page, so that swipes beside the card also reach
        // the swipe component that Build adds to this object.
        area.Color = Color.Clear;

        var title = Title("No awards yet").Wrapped().Width(740).Term("Journey/Awards/None/Title");
        var preview = UpcomingAwardsPreview.Build().Get(out screen.upcomingAwards);
        var medallions = Tray("Medallions").Width(764).AsColumn(around: 36).With(preview);
        var message = Paragraph("").Width(740).Aligned(Align.Top).Term("Journey/Awards/None/Message");

        var card = Card("Notice").Width(860).AsColumn(spacing: 30, around: 60).Pin(Align.Center);
        return whole.With(card.With(title, medallions, message));
    }

    /// <summary>
    /// Builds the footer: the play button and a timer, or the download progress of the pending journey.
    /// </summary>
    static SceneObject BuildFooter(ProgressionEventsAwardsScreen screen)
    {
        var play = ProgressionEventsPlayButtonView.Build()
            .Get(out screen.playButtonView)
            .OnClick(screen, static s => s.OnClickPlayLevelButton());
        // Hide the whole button, so that the timer moves into its place.
        screen.playButtonView.playButtonVisibleState = new() { { Bool.True, play }, { Bool.False } };

        var clock = Art(Icons.Clock).Size(44, 44);
        // Starts hidden and is listed only under Countdown, so an active journey shows just the
        // clock and the time.
        var next = Text("Next journey").Term("Journey/Map/Next").Hidden();
        var timeLeft = TimerView.Build().Get(out screen.timeLeftView);
        var timer = Row(clock, next, timeLeft).AsRow(spacing: 12);
        // A state shows the objects in its entry and hides those that only other entries name.
        // Locked and Completed name none, so the whole row disappears.
        screen.timerState = new()
        {
            { TimerState.Active, timer },
            { TimerState.Countdown, timer, next },
            { TimerState.Locked },
            { TimerState.Completed },
        };

        var running = Column(timer, play).AsColumn(spacing: 12);
        var download = ProgressionEventsDownloadView.Build().Get(out screen.progressionEventsDownloadView);
        // None, Locked and WaitForUpdate leave the footer without content, and the list then
        // reaches further down.
        screen.eventStates = new()
        {
            { EventStates.Active, running },
            { EventStates.Countdown, running },
            { EventStates.NoAssets, download },
            { EventStates.None },
            { EventStates.Locked },
            { EventStates.WaitForUpdate },
        };

        var footer = Box("Footer").Pin(Align.Bottom, 0, Edge).AsColumn().Get(out screen.footer);
        // Both stay hidden until OnResume sets the event state, so the page does not open with the
        // two on top of each other.
        return footer.With(running.Hidden(), download.Hidden());
    }
}
