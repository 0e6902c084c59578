/*
 * Tests how simulated pointer input becomes events on objects and state in Pointer. A typical test
 * places boxes with listeners, moves and presses through the helpers of the base class, which run
 * a frame after each step, and compares the text from Listener.Take with the expected order of
 * events. Take also empties the list, so a second call covers only what happened since the first.
 * Tests that need several inputs within one frame call InputFeed directly and run the frame
 * themselves.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class PointerTests : PointerTest
{
    /// <summary>
    /// The list of events is static, and a test that ends without taking them would otherwise leave
    /// them to the next one.
    /// </summary>
    public PointerTests() => Listener.Events.Clear();

    [Fact]
    public void A_press_that_leaves_and_returns_still_clicks()
    {
        var cell = Box(Root, 100, 100, name: "cell");
        cell.Add<PressListener>();
        cell.Add<HoverListener>();

        Press(150, 150);
        Move(300, 300);
        Move(150, 150);
        Release();
        Assert.Equal("cell enter, cell down, cell exit, cell enter, cell up, cell click", Listener.Take());
    }

    [Fact]
    public void A_press_released_elsewhere_does_not_click()
    {
        Box(Root, 100, 100, name: "a").Add<PressListener>();
        Box(Root, 300, 100, name: "b").Add<PressListener>();

        Press(150, 150);
        Move(350, 150);
        Release();
        Assert.Equal("a down, a up", Listener.Take());
    }

    sealed class Sheet : Component, ISurface;

    /// <summary>
    /// The first click destroys the upper surface. A second click 0.1 seconds later is swallowed,
    /// while after 0.4 seconds it reaches the lower one.
    /// </summary>
    [Theory]
    [InlineData(0.1, "above down, above up, above click")]
    [InlineData(0.4, "above down, above up, above click, below down, below up, below click")]
    public void Presses_right_after_a_surface_closes_do_not_reach_the_one_below(double pause, string expected)
    {
        var below = Box(Root, 100, 100, name: "below");
        below.Add<PressListener>();
        below.Add<Sheet>();

        var above = Box(Root, 100, 100, name: "above");
        above.Add<Sheet>();
        above.Add<PressListener>().EventRecorded = eventName =>
        {
            if (eventName == "click") above.Destroy();
        };

        Click(150, 150);
        Host.Run(pause);
        Click(150, 150);
        Assert.Equal(expected, Listener.Take());
    }

    [Fact]
    public void A_pressed_button_in_a_list_is_released_when_scrolling_starts()
    {
        var list = Box(Root, 0, 0, 400, 400, "list");
        list.Add<DragListener>();
        Box(list, 100, 100, name: "button").Add<PressListener>();

        Press(150, 150);
        // 4 pixels are less than the drag threshold of 5, so the button stays pressed. The later
        // move to 165 is 15 pixels away and hands the press over to the list.
        Move(150, 154);
        Assert.Equal("button down", Listener.Take());

        Move(150, 165);
        // A frame without movement adds no drag event: the two drags expected below come from the
        // moves before and after it. The second one ends outside the list and still reaches it.
        Host.Frame();
        Move(600, -50);
        Release();
        Assert.Equal("button up, list begin, list drag, list drag, list end", Listener.Take());
    }

    [Fact]
    public void A_dragged_object_receives_pointer_up_before_the_end_of_the_drag()
    {
        var figure = Box(Root, 100, 100, name: "figure");
        figure.Add<PressListener>();
        figure.Add<DragListener>();

        Press(150, 150);
        // Both moves and the release are handled in one frame, and the two moves yield a single
        // drag event.
        InputFeed.Move(new(170, 150));
        InputFeed.Move(new(180, 150));
        InputFeed.Release();
        Host.Frame();
        Assert.Equal("figure down, figure begin, figure drag, figure up, figure end", Listener.Take());
    }

    [Fact]
    public void Losing_window_focus_ends_a_drag_without_a_click()
    {
        var figure = Box(Root, 100, 100, name: "figure");
        figure.Add<PressListener>();
        figure.Add<DragListener>();
        Press(150, 150);
        Move(170, 150);
        Listener.Take();

        InputFeed.FocusLost();
        // The press has already ended with the focus, so this release must add neither a second up
        // nor a click.
        InputFeed.Release();
        Host.Frame();
        Assert.Equal("figure up, figure end", Listener.Take());
        Assert.False(Pointer.Held);
    }

    [Theory]
    [InlineData("nothing", "front")]
    [InlineData("transparent", "front")]
    [InlineData("takes no hits", "back")]
    [InlineData("disabled", "back")]
    [InlineData("inactive", "back")]
    [InlineData("destroyed", "back")]
    [InlineData("group without hits", "back")]
    [InlineData("raycaster off", "back")]
    [InlineData("group without hits above one that ignores its parents", "front")]
    public void The_topmost_graphic_that_takes_hits_is_pressed(string change, string expected)
    {
        Box(Root, 100, 100, name: "back").Add<PressListener>();
        // The holder covers only one pixel at the corner, so it does not take the press itself. As
        // it sits at the origin, its child has the same coordinates as the box behind.
        var holder = Box(Root, 0, 0, 1, 1, "holder");
        var front = Box(holder, 100, 100, name: "front");
        front.Add<PressListener>();

        switch (change)
        {
            // The default colour has an alpha of zero; being invisible does not stop a graphic
            // from taking hits.
            case "transparent": front.Get<Image>()!.Color = default; break;
            case "takes no hits": front.Get<Image>()!.TakesHits = false; break;
            case "disabled": front.Get<Image>()!.Enabled = false; break;
            case "inactive": holder.SetActive(false); break;
            case "destroyed": holder.Destroy(); break;
            case "group without hits": holder.Add<CanvasGroup>().TakesHits = false; break;
            // A raycaster that is off excludes the objects below its own, here only the front box,
            // so the press falls through to the back.
            case "raycaster off": holder.Add<Raycaster>().Enabled = false; break;
            case "group without hits above one that ignores its parents":
                holder.Add<CanvasGroup>().TakesHits = false;
                front.Add<CanvasGroup>().IgnoreParents = true;
                break;
        }

        Press(150, 150);
        Assert.Equal($"{expected} down", Listener.Take());
    }

    [Fact]
    public void A_disabled_raycaster_blocks_its_whole_subtree()
    {
        var screen = Box(Root, 0, 0, 300, 300, "screen");
        screen.Add<Raycaster>();
        Box(screen, 100, 100).Add<PressListener>();
        // The inner raycaster stays enabled, yet it cannot bring back hits that the outer one
        // blocks.
        Root.Get<Raycaster>()!.Enabled = false;

        Click(150, 150);
        Assert.Equal("", Listener.Take());
    }

    /// <summary>
    /// Input disabled during "down" still lets the box receive its up, but no click. Disabled
    /// during "up", it comes too late to stop the click.
    /// </summary>
    [Theory]
    [InlineData("down", "box down, box up")]
    [InlineData("up", "box down, box up, box click")]
    public void Disabling_input_prevents_the_click_only_before_the_release(string blockedBy, string expected)
    {
        var listener = Box(Root, 100, 100).Add<PressListener>();
        listener.EventRecorded = eventName =>
        {
            if (eventName == blockedBy) Root.Get<Raycaster>()!.Enabled = false;
        };

        Click(150, 150);
        Assert.Equal(expected, Listener.Take());
    }

    [Theory]
    [InlineData("down", "box down")]
    [InlineData("up", "box down, box down, box up")]
    public void An_object_that_destroys_itself_while_pressed_receives_no_more_events(string when, string expected)
    {
        var box = Box(Root, 100, 100);
        box.Add<PressListener>().EventRecorded = eventName =>
        {
            if (eventName == when) box.Destroy();
        };
        box.Add<DragListener>();
        // This listener shows that delivery stops at once: when the first one destroys the box on
        // "down", the second no longer gets that event. On "up", both have already recorded
        // "down", but only the first records "up".
        box.Add<PressListener>();   // a second listener, which records the same events

        Press(150, 150);
        // Moving far beyond the threshold would start a drag if the destroyed box were still
        // tracked.
        if (when == "down") Move(200, 200);
        Release();
        Assert.Equal(expected, Listener.Take());
        // Skipping the destroyed box must not leave errors in the log either.
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_press_observer_sees_presses_on_its_children_and_their_actual_end()
    {
        var map = Box(Root, 0, 0, 400, 400, "map");
        map.Add<Observer>();
        map.Add<DragListener>();
        Box(map, 100, 100, name: "level").Add<PressListener>();

        Press(150, 150);
        Move(250, 150);
        Release();
        var events = Listener.Take();
        // The level is released as soon as the map starts to drag, but the observer hears of the
        // end only at the real release, at x = 250. It also hears of the press before the level
        // does.
        Assert.Equal("map began, level down, level up, map begin, map drag, map end, map ended at 250", events);
    }

    [Fact]
    public void In_the_margins_only_graphics_that_are_repeated_there_are_pressed()
    {
        // The window becomes wider than the 540 pixels of the shade, so x = -100 lies in the left
        // margin, outside the rectangle of the shade.
        Host.Resize(1200, 960);
        var shade = Box(Root, 0, 0, 540, 960, "shade");
        shade.Add<PressListener>();

        Click(-100, 400);
        Assert.Equal("", Listener.Take());

        shade.Get<Image>()!.RepeatsInMargins = true;
        Click(-100, 400);
        Assert.Equal("shade down, shade up, shade click", Listener.Take());
    }

    [Fact]
    public void A_resting_pointer_detects_objects_that_appear_or_disappear_under_it()
    {
        var below = Box(Root, 100, 100, name: "below");
        below.Add<HoverListener>();
        Move(150, 150);

        var above = Box(Root, 100, 100, name: "above");
        above.Add<HoverListener>();
        // The pointer does not move here; a frame alone has to notice the new box on top.
        Host.Frame();

        above.Destroy();
        Host.Frames(2);
        Assert.Equal("below enter, below exit, above enter, below enter", Listener.Take());
    }

    [Fact]
    public void Hovering_ends_when_the_pointer_leaves_the_window_and_begins_again_when_it_returns()
    {
        Box(Root, 100, 100, name: "cell").Add<HoverListener>();
        Move(150, 150);
        InputFeed.Leave();
        Host.Frames(2);
        Assert.Equal("cell enter, cell exit", Listener.Take());

        Move(150, 150);
        Assert.Equal("cell enter", Listener.Take());
    }

    [Fact]
    public void Hovering_ends_when_the_finger_is_lifted()
    {
        Box(Root, 100, 100, name: "cell").Add<HoverListener>();
        Move(150, 150);
        Assert.Equal("cell enter", Listener.Take());

        InputFeed.Touch();
        // The finger still counts as down, so the exit is held back until after the release.
        InputFeed.Leave();   // leaving the window does not end a press
        Host.Frame();
        Assert.Empty(Listener.Take());

        Release();
        Host.Frame();
        Assert.Equal("cell exit", Listener.Take());
    }

    [Fact]
    public void While_one_button_is_down_the_others_are_ignored()
    {
        Box(Root, 100, 100).Add<PressListener>();
        InputFeed.Move(new(150, 150));
        // The right button comes first and owns the press. The left press and release that follow
        // in the same frame leave no trace, and the click comes only when the right button is
        // released.
        InputFeed.Press(PointerButton.Right);
        InputFeed.Press();
        InputFeed.Release();
        Host.Frame();
        Assert.Equal("box down", Listener.Take());
        Assert.False(Pointer.Down);   // only the left button counts
        Assert.Equal(0, Pointer.TouchCount);

        InputFeed.Release(PointerButton.Right);
        Host.Frame();
        Assert.Equal("box up, box click", Listener.Take());
    }

    [Fact]
    public void The_pointer_state_can_be_polled_in_each_frame_of_a_press()
    {
        Press(10, 10);
        AssertState(down: true, held: true, up: false, touchCount: 1);
        Host.Frame();
        AssertState(down: false, held: true, up: false, touchCount: 1);

        Release();
        // The touch is still counted in the frame of its release and is gone one frame later.
        AssertState(down: false, held: false, up: true, touchCount: 1);
        Host.Frame();
        AssertState(down: false, held: false, up: false, touchCount: 0);

        static void AssertState(bool down, bool held, bool up, int touchCount)
        {
            Assert.Equal(down, Pointer.Down);
            Assert.Equal(held, Pointer.Held);
            Assert.Equal(up, Pointer.Up);
            Assert.Equal(touchCount, Pointer.TouchCount);
        }
    }

    [Fact]
    public void The_last_press_tells_a_finger_from_a_mouse()
    {
        InputFeed.Touch();
        Release();
        Assert.True(Pointer.IsTouch);

        Click(10, 10);
        Assert.False(Pointer.IsTouch);
    }

    [Fact]
    public void The_drag_threshold_is_ten_canvas_units_in_pixels()
    {
        Box(Root, 0, 0);
        // 1080 units are shown on 540 pixels, so 10 units are 5 pixels. At a width of 1080 pixels,
        // one unit is one pixel.
        Assert.Equal(5, Pointer.DragThreshold, 0.001f);
        Host.Resize(1080, 1920);
        Assert.Equal(10, Pointer.DragThreshold, 0.001f);
    }

    [Fact]
    public void Dragging_over_a_full_screen_allocates_nothing()
    {
        // The buttons form 20 columns and 10 rows, spaced 20 pixels apart, so the drag passes over
        // many objects that could be hit. The figure is added last and is therefore on top where
        // the press lands.
        for (var i = 0; i < 200; i++) Box(Root, i % 20 * 20, i / 20 * 20, 18, 18).Add<Button>();
        var figure = Box(Root, 100, 100).Add<DraggableBox>();

        Press(150, 150);
        // The first round starts the drag and lets code be compiled and buffers grow before
        // anything is measured.
        for (var i = 0; i < 100; i++) Drag(i);   // warm-up

        // This counter covers the current thread only, so work on other threads does not disturb
        // the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Drag(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Each of the 200 steps gives at most one drag event. Steps 0 to 2 of the warm-up stay
        // within the threshold of 5 pixels, as step 2 reaches only (154, 152), so slightly fewer
        // than 200 are expected.
        Assert.InRange(figure.Drags, 190, 200);

        static void Drag(int step)
        {
            InputFeed.Move(new Vector2(150 + step, 150 + step));
            InputFeed.Move(new Vector2(150 + step * 2, 150 + step));
            // Dispatch delivers the input without running a frame, which keeps the other work of a
            // frame out of the measurement.
            InputFeed.Dispatch();
        }
    }
}
