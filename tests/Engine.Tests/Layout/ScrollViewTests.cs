/*
 * Drives a ScrollView by calling its pointer methods directly and by setting its position or
 * velocity, then checks where the content ends up. The constructor builds the view, fills it and
 * runs one frame, so each test starts at the bottom with no recorded changes. Vertical positions
 * run from 0 at the bottom to 1 at the top over a range of 1000 units, so 0.01 equals 10 units. Y
 * points upwards: content anchored at the bottom moves down, to negative values, as the view
 * scrolls up.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

/// <summary>Tests a view of 600 units height. Its content is 1000 units higher, and at its lower end at first.</summary>
public sealed class ScrollViewTests : LayoutTest
{
    readonly ScrollView view;
    readonly Rectangle content;
    /// <summary>
    /// Receives each position that the view reports. The constructor empties it after its first
    /// frame, so only changes made by the test remain.
    /// </summary>
    readonly List<Vector2> changes = [];

    public ScrollViewTests()
    {
        view = AddBox<ScrollView>(Canvas, 400, 600);
        content = AddContent(view, 0, 1600);
        view.Changed.Add(changes.Add);
        Host.Frame();
        changes.Clear();
    }

    /// <summary>
    /// The edge is 0 for the bottom and 1 for the top. Anchors and pivot share it, so an anchored
    /// position of 0 puts that edge of the content on the same edge of the view. The width follows
    /// the view.
    /// </summary>
    static Rectangle AddContent(ScrollView view, float edge, float height)
    {
        var content = Box(view.Rectangle, 0, height, "content");
        content.AnchorMin = new(0, edge);
        content.AnchorMax = new(1, edge);
        content.Pivot = new(0.5f, edge);
        view.Content = content;
        return content;
    }

    /// <summary>
    /// Creates an event at a position in canvas units from the centre. The viewport has half a pixel per unit.
    /// </summary>
    PointerEvent Pointer(float x, float y) => new() { Position = new Vector2(270, 480) + new Vector2(x, y) / 2 };

    /// <summary>
    /// Moves the pointer in equal steps with a frame after each, which gives the view a speed to
    /// measure. No frame follows the release, so gliding has not begun when this returns.
    /// </summary>
    void Drag(float x, float y, int frames = 5)
    {
        view.OnBeginDrag(Pointer(0, 0));
        for (var i = 1; i <= frames; i++)
        {
            view.OnDrag(Pointer(x * i / frames, y * i / frames));
            Host.Frame();
        }
        view.OnEndDrag(Pointer(x, y));
    }

    void Touch() => ((IPressObserver)view).OnPressBegan(Pointer(0, 0));

    /// <summary>
    /// A positive y scrolls towards the top; one step is worth 120 units.
    /// </summary>
    void TurnWheel(float x, float y)
    {
        var turn = Pointer(0, 0);
        turn.Wheel = new(x, y);
        view.OnWheel(turn);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void Position_0_is_the_bottom_and_1_the_top_for_any_content_anchor(float edge)
    {
        // The content from the constructor has to go first, as the view gets a new one with
        // another anchor.
        content.Object.DestroyNow();
        var other = AddContent(view, edge, 1600);

        view.VerticalPosition = 1;
        Assert.Equal(0, AreaOf(other).Y, 0.01f);
        view.NormalizedPosition = new(0, 0);
        // At the bottom, the upper edge lies 600 - 1600 = -1000 from the top of the view.
        Assert.Equal(-1000, AreaOf(other).Y, 0.01f);
        Assert.Equal(new Vector2(0, 0), view.NormalizedPosition);
    }

    /// <summary>
    /// With 300 units in a view of 600 there is no range to scroll, so the position is 1 whatever
    /// is assigned. NaN must not reach the content's coordinates either.
    /// </summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(float.NaN)]
    public void Content_that_fits_does_not_scroll_and_has_position_1(float position)
    {
        content.SizeDelta = new(0, 300);
        var before = content.AnchoredPosition;

        view.VerticalPosition = position;
        Drag(0, 100);
        Assert.Equal(1, view.VerticalPosition);
        Assert.Equal(before, content.AnchoredPosition);
    }

    /// <summary>
    /// The last number is the distance from the top of the content to the top of the view. An item
    /// at 1400 ends at 1500, so the view must start at 1500 - 600 = 900, which is position 0.1. At
    /// position 0 the view starts at 1000, so an item at 200 is brought to the upper edge instead.
    /// </summary>
    [Theory]
    [InlineData(1, 1400, 900)]    // below the view: its lower edge, at 1500, is now at the bottom
    [InlineData(1, 550, 50)]      // partly below
    [InlineData(1, 300, 0)]       // visible
    [InlineData(0, 1200, 1000)]   // visible
    [InlineData(0, 200, 200)]     // above
    public void Revealing_an_item_scrolls_as_little_as_possible(float position, float top, float seenFrom)
    {
        var item = Box(content, 400, 100, "item");
        item.AnchorMin = new(0, 1);
        item.AnchorMax = new(0, 1);
        item.Pivot = new(0, 1);
        item.AnchoredPosition = new(0, -top);

        view.VerticalPosition = position;
        view.ScrollIntoView(item);
        Assert.Equal(1 - seenFrom / 1000, view.VerticalPosition, 0.001f);
    }

    [Fact]
    public void Content_moved_past_its_end_by_code_stays_there_until_clamped()
    {
        content.AnchoredPosition = new(0, 10);
        Host.Frames(3);
        // 10 units beyond the end of a range of 1000 give -0.01: the position is reported as it
        // is, without clamping.
        Assert.Equal(-0.01f, view.VerticalPosition, 1e-5f);

        view.VerticalPosition = Math.Clamp(view.VerticalPosition, 0, 1);
        Assert.Equal(0, content.AnchoredPosition.Y, 1e-3f);
    }

    /// <summary>Scrolls to the middle late in each frame.</summary>
    sealed class Jumper : Component
    {
        public ScrollView? View;
        protected internal override void OnLateFrame() => View!.VerticalPosition = 0.5f;
    }

    [Fact]
    public void A_jump_notifies_listeners_once_and_in_the_same_frame()
    {
        SceneObject.Create("jumper").Add<Jumper>().View = view;
        Host.Frame();
        Assert.Equal([new Vector2(0, 0.5f)], changes);

        // The jumper assigns the same position in each of these frames, which must not count as a
        // change.
        Host.Frames(3);
        Assert.Single(changes);
    }

    [Fact]
    public void Content_that_a_listener_adds_is_laid_out_in_the_same_frame()
    {
        HorizontalGroup? group = null;
        // The group appears while listeners are being notified, so layout has to run once more
        // after them. Otherwise the second box would not yet be at 10, right after the first.
        view.Changed.Add(_ =>
        {
            group = AddBox<HorizontalGroup>(content, 300, 50);
            Box(group.Rectangle, 10, 10);
            Box(group.Rectangle, 10, 10);
        });

        SceneObject.Create("jumper").Add<Jumper>().View = view;
        Host.Frame();
        Assert.Equal(10, AreaOf(group!.Children[1]).X);
    }

    [Fact]
    public void A_drag_moves_the_content_with_the_pointer_and_stops_at_the_end()
    {
        Drag(50, -300);
        // The sideways part of the drag has no effect, as the view does not scroll horizontally
        // here.
        Assert.Equal(new Vector2(0, -300), content.AnchoredPosition);

        // Removes the speed left from the first drag, so that only the second one moves the
        // content.
        view.Velocity = Vector2.Zero;
        Drag(0, 900);
        Assert.Equal(0, content.AnchoredPosition.Y, 1e-3f);
    }

    [Fact]
    public void Pointer_movements_after_a_drag_do_not_move_the_content()
    {
        Drag(0, -300);
        // The drag has ended, so this late event must be ignored.
        view.OnDrag(Pointer(0, -500));
        Assert.Equal(-300, content.AnchoredPosition.Y, 1e-3f);
    }

    [Fact]
    public void Content_glides_on_after_a_drag_until_it_is_touched()
    {
        Drag(0, -100);
        var released = content.AnchoredPosition.Y;
        Host.Frames(10);
        var gliding = content.AnchoredPosition.Y;
        // Gliding must add at least 20 units after the release without passing the top.
        Assert.InRange(gliding, -1000, released - 20);

        Touch();
        Host.Frame();
        Assert.Equal(gliding, content.AnchoredPosition.Y);
    }

    [Fact]
    public void Gliding_content_stops_at_the_end()
    {
        // Fast enough to overshoot the whole range, so both the position and the remaining speed
        // have to be cut off at the end.
        view.Velocity = new(0, -100_000);
        Host.Frames(3);
        Assert.Equal(1, view.VerticalPosition);
        Assert.Equal(Vector2.Zero, view.Velocity);
    }

    [Fact]
    public void Without_inertia_the_content_stays_where_it_is_released()
    {
        view.Inertia = false;
        Drag(0, -100);
        Host.Frame();
        Assert.Equal(-100, content.AnchoredPosition.Y);
    }

    [Fact]
    public void Gliding_content_moves_by_whole_pixels_without_losing_distance()
    {
        view.Velocity = new(0, -101);
        // Parts of a pixel have to be carried over from frame to frame; the range below checks the
        // total distance.
        Host.Frames(30);
        Assert.Equal(0, content.AnchoredPosition.Y % 2, 1e-3f);   // a pixel is two units high
        Assert.InRange(content.AnchoredPosition.Y, -34, -30);
    }

    [Fact]
    public void Scrolling_in_small_steps_by_code_moves_the_content_by_whole_pixels()
    {
        // The start at -900.3 is not on a multiple of two units, so the steps are measured
        // relative to it.
        view.VerticalPosition = 0.9003f;
        var start = content.AnchoredPosition.Y;
        for (var i = 0; i <= 100; i++)
        {
            // Each step is 1.23 units, less than a pixel, so some calls leave the content where it
            // is. The last one asks for 0.9 - 0.123 = 0.777.
            view.ScrollToWholePixel(0.9f - i * 0.00123f);
            // IEEERemainder gives the distance to the nearest multiple, so a value just below one
            // counts as close to 0, where % would return nearly 2.
            Assert.Equal(0, MathF.IEEERemainder(content.AnchoredPosition.Y - start, 2), 1e-3f);
        }
        Assert.Equal(0.777f, view.VerticalPosition, 0.001f);
    }

    [Fact]
    public void The_wheel_scrolls_in_its_direction_and_stops_at_the_end()
    {
        TurnWheel(0, 1);
        Host.Frames(60);
        Assert.InRange(view.VerticalPosition, 0.01f, 0.99f);

        // 100 steps are far more than the range, and the result must still be exactly 0.
        TurnWheel(0, -100);
        Host.Frames(60);
        Assert.Equal(0, view.VerticalPosition);
    }

    [Fact]
    public void The_wheel_works_after_a_drag_that_ended_because_the_view_was_hidden()
    {
        view.OnBeginDrag(Pointer(0, 0));
        // OnEndDrag is never called, so hiding the view has to end the drag.
        view.Object.SetActive(false);
        view.Object.SetActive(true);

        TurnWheel(0, 1);
        Host.Frames(60);
        Assert.InRange(view.VerticalPosition, 0.01f, 0.99f);
    }

    [Fact]
    public void The_wheel_moves_horizontal_content_sideways()
    {
        view.Vertical = false;
        view.Horizontal = true;
        // The width is added to the view's 400, so the content is 800 wide and can move sideways
        // by 400. An ordinary vertical wheel turn then drives X.
        content.SizeDelta = new(400, 1600);

        TurnWheel(0, -100);
        Host.Frames(60);
        Assert.Equal(1, view.NormalizedPosition.X);
    }

    [Fact]
    public void The_content_follows_the_wheel_smoothly()
    {
        TurnWheel(0, 1);
        Host.Frame();
        // After one frame only part of the 120 units is covered.
        Assert.InRange(content.AnchoredPosition.Y, -60, -10);

        // The second turn comes before the first has finished, and the distances must add up to
        // 240.
        TurnWheel(0, 1);
        Host.Frames(60);
        Assert.Equal(2 * -120, content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void A_touch_stops_content_that_follows_the_wheel()
    {
        TurnWheel(0, 100);
        Host.Frame();
        var touched = content.AnchoredPosition.Y;
        // The touch discards the distance still to go, not just the current frame's movement.
        Touch();
        Host.Frames(10);
        Assert.Equal(touched, content.AnchoredPosition.Y);
    }

    [Fact]
    public void Shrinking_content_leaves_no_empty_space_in_view()
    {
        content.Object.DestroyNow();
        var list = AddContent(view, 1, 1600);
        view.VerticalPosition = 0;
        Host.Frame();

        list.SizeDelta = new(0, 900);
        Host.Frame();
        // Left at -1000, the list would end above the view. It must move to -300, where its lower
        // edge meets the bottom of the view.
        Assert.Equal(600 - 900, AreaOf(list).Y, 0.01f);

        // An animation may scale the view to 0.
        view.Rectangle.LocalScale = Vector3.UnitZ;
        // With a scale of 0 in x and y, the limits must be worked out from unscaled sizes. The
        // list now fits, so it returns to the top.
        list.SizeDelta = new(0, 200);
        Host.Frame();
        Assert.Equal(0, AreaOf(list).Y, 0.01f);
    }
}
