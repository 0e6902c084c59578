/*
 * Feeds presses, moves and taps to the touch components and checks what they report. Each test
 * puts a component on the Canvas, subscribes to it or keeps a reference, and then plays a gesture
 * in screen pixels. Several gestures are near misses, such as a second finger or a press that was
 * cut off, and must have no effect. The screen is 540 pixels wide and the canvas 1080 units, so
 * distances double between the two.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class TouchTests : PageTest
{
    /// <summary>
    /// Counts back presses, which is how the tap behaviour asks its screen to close.
    /// </summary>
    sealed class Closing : UIScreenWithoutIntent
    {
        public int Closed;
        public override void OnAndroidBackPressed() => Closed++;
    }

    /// <summary>A swipe must be longer than a fifteenth of the screen's width.</summary>
    const float TooShort = 540 / 15;

    /// <summary>
    /// The limit is 36 pixels: 37 is a swipe in either direction, exactly 36 is not.
    /// </summary>
    [Theory]
    [InlineData(TooShort + 1, 30, new[] { "right" })]
    [InlineData(-TooShort - 1, 30, new[] { "left" })]
    [InlineData(TooShort, 0, new string[0])]
    [InlineData(60, 70, new string[0])]   // more vertical than horizontal
    public void Only_long_horizontal_movements_are_swipes(float x, float y, string[] swipes)
    {
        List<string> reported = [];
        Canvas.With(Card().Fill().Add(out SwipeComponent area));
        area.onSwipe.Add(direction => reported.Add($"{direction}"));

        Press(Middle);
        Move(Middle + new Vector2(x, y));
        Release();
        Assert.Equal(swipes, reported);
    }

    [Fact]
    public void Two_taps_far_apart_are_not_a_swipe()
    {
        var swipes = 0;
        Canvas.With(Card().Fill().Add(out SwipeComponent area));
        area.onSwipe.Add(_ => swipes++);

        Click(new(400, 480));
        // 300 pixels left of the first tap, enough for a swipe if the start of the first tap were
        // kept.
        Click(new(100, 480));
        Assert.Equal(0, swipes);
    }

    [Fact]
    public void A_swipe_ends_when_its_area_is_hidden()
    {
        var swipes = 0;
        Canvas.With(Card().Fill().Add(out SwipeComponent area));
        area.onSwipe.Add(_ => swipes++);

        Press(new(100, 480));
        // Hidden in mid-press, the area must forget the start at 100, or the tap at 400 would
        // complete a swipe of 300 pixels.
        area.Object.SetActive(false);
        Release();
        area.Object.SetActive(true);

        Host.Run(0.5);
        Click(new(400, 480));
        Assert.Equal(0, swipes);
    }

    [Fact]
    public void There_is_one_dot_per_page_even_if_their_number_changes()
    {
        Canvas.With(Dots().Get(out DottedScrollbar dots));
        // Going from 3 to 2 checks that a surplus dot disappears, not just that new ones are
        // added.
        foreach (var count in new[] { 3, 2 })
        {
            dots.Initialize(count);
            Host.Frame();
            Assert.Equal(count, dots.Object.Children.Count(static dot => dot.ActiveSelf));
        }
    }

    [Fact]
    public void A_second_finger_does_not_move_what_the_first_one_drags()
    {
        var page = Box("Content").Size(400, 4000).Pin(Align.Top);
        Canvas.With(Card().Fill().Add(out SingleTouchScrollRect scroll).With(page.Get(out scroll.Content)));

        Press(Middle);
        // A short first move begins the drag before the long one. At two units per pixel, the 100
        // pixels give at most 200 units, and a little may be lost at the start.
        Move(Middle + new Vector2(0, 10));
        Move(Middle + new Vector2(0, 100));
        var dragged = scroll.Content.AnchoredPosition.Y;
        Assert.InRange(dragged, 150, 200);

        // Calls the handler directly with another finger's ID, far from the first finger. The
        // content must stay where it was.
        scroll.OnDrag(new() { Id = 1, Position = new(270, 900) });
        Assert.Equal(dragged, scroll.Content.AnchoredPosition.Y);

        Release();
    }

    [Fact]
    public void A_popup_closes_on_a_tap_but_not_on_the_one_that_opened_it()
    {
        Canvas.With(Card().Fill().Add(out Closing screen).Add(out ClosePopupOnTapBehaviour _));

        InputFeed.Move(Middle);
        // The press begins right after the screen was added, like the tap that opened it, and its
        // release must not close the screen.
        InputFeed.Press();
        Host.Frames(5);
        InputFeed.Release();
        Host.Run(0.3);

        Press(Middle);
        // Far from where the press began, so this is a drag and not a tap.
        Move(new(5, 5));
        Release();
        Assert.Equal(0, screen.Closed);

        Click(Middle);
        Assert.Equal(1, screen.Closed);
    }

    [Fact]
    public void Only_web_links_open_in_the_browser()
    {
        List<string> opened = [];
        // Catches the links in a list in place of the browser. Returning true marks them as
        // handled.
        WebLinks.OverrideHandler = link =>
        {
            opened.Add(link.AbsoluteUri);
            return true;
        };

        Canvas.With(
            Text("<link=https://example.com/a>A page</link>").WithLinks().Pin(Align.Top).Get(out Rectangle page),
            Text("<link=file:///etc/passwd>A file</link>").WithLinks().Pin(Align.Bottom).Get(out Rectangle file));

        var container = new Container();
        container.Bind<IUrlOpener>().To<OpenUrlHelper>();
        // Must come before the clicks, since it gives the link components their opener.
        container.Inject(Canvas);

        Host.Frame();
        Click(Pixel.Of(page));
        Click(Pixel.Of(file));
        Click(Middle);   // no link
        Assert.Equal(["https://example.com/a"], opened);
        // The refused file link logs the one error, and the click beside the links adds none.
        Assert.Single(Logged, static line => line.Type is LogType.Error);
    }

    /// <summary>The first star begins at 120, and each is 60 pixels wide.</summary>
    [Theory]
    [InlineData(125, 1)]   // its left edge
    [InlineData(270, 3)]   // its middle
    [InlineData(295, 3)]   // its right edge
    [InlineData(415, 5)]
    public void Pressing_a_star_lights_all_stars_up_to_it(float x, int lit)
    {
        Canvas.With(Stars());
        Host.Frame();
        Click(new(x, 480));
        // At x = 270 the third star is hit, which spans 240 to 300, so three toggles are on.
        Assert.Equal(lit, Canvas.GetAllInChildren<Toggle>().Count(static t => t.IsOn));
    }
}
