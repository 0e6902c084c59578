/*
 * Tests the order in which canvases draw their graphics, and the sizes of canvases and viewport.
 * The constructor creates a root canvas in the scene; the ordering tests add dots to it and
 * compare Order, the names from Canvas.DrawingOrder, after each change. Graphics are drawn canvas
 * by canvas: by sorting order first, then by place in the hierarchy, with parents before their
 * children. The later tests resize the window and read Screen and the rectangles, which depend on
 * the CanvasScaler components.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class CanvasTests : HostTest
{
    /// <summary>
    /// Adds nothing to Graphic, so only its place in the hierarchy and its canvas decide when it is
    /// drawn.
    /// </summary>
    sealed class Dot : Graphic;

    readonly SceneObject canvas;

    public CanvasTests()
    {
        canvas = SceneObject.Create("canvas");
        canvas.Add<Canvas>();
    }

    static SceneObject AddDot(string name, SceneObject parent)
    {
        var o = new SceneObject(name, parent);
        o.Add<Dot>();
        return o;
    }

    /// <summary>Adds three graphics to the canvas. The second one has a child, b1.</summary>
    (SceneObject A, SceneObject B, SceneObject C) AddDots()
    {
        var a = AddDot("a", canvas);
        var b = AddDot("b", canvas);
        AddDot("b1", b);
        var c = AddDot("c", canvas);
        return (a, b, c);
    }

    static Canvas AddSortedCanvas(SceneObject to, int order)
    {
        var sorted = to.Add<Canvas>();
        // Without this, the sorting order of a nested canvas is ignored.
        sorted.OverrideSorting = true;
        sorted.SortingOrder = order;
        return sorted;
    }

    static string Order => string.Join(' ', Canvas.DrawingOrder.Select(g => g.Name));

    [Fact]
    public void Graphics_on_a_canvas_are_drawn_in_the_order_of_the_hierarchy()
    {
        AddDots();
        // No canvas lies above this graphic, so it is missing from the order.
        AddDot("nowhere", SceneObject.Create("no canvas"));
        Assert.Equal("a b b1 c", Order);
    }

    [Fact]
    public void The_sorting_order_of_a_nested_canvas_counts_only_if_it_overrides_sorting()
    {
        var (a, _, _) = AddDots();
        var nested = a.Add<Canvas>();
        nested.SortingOrder = 1;
        Assert.Equal("a b b1 c", Order);

        nested.OverrideSorting = true;
        Assert.Equal("b b1 c a", Order);
    }

    [Fact]
    public void Canvases_with_equal_sorting_are_drawn_in_the_order_of_the_hierarchy()
    {
        var (a, b, _) = AddDots();
        // Both canvases sort after the root canvas, which leaves c first. The child b1 has no
        // canvas of its own and moves along with b.
        AddSortedCanvas(a, order: 1);
        var second = AddSortedCanvas(b, order: 1);
        Assert.Equal("c a b b1", Order);

        // With equal sorting orders the hierarchy decides, so moving the object is enough to swap
        // the two canvases.
        a.MoveLast();
        Assert.Same(a, canvas.Children[^1]);
        Assert.Equal("c b b1 a", Order);

        // A value below 0 draws b and b1 even before the graphics of the root canvas.
        second.SortingOrder = -1;
        Assert.Equal("b b1 c a", Order);
    }

    [Fact]
    public void Disabled_canvases_and_inactive_or_destroyed_objects_are_not_drawn()
    {
        var (a, b, c) = AddDots();
        // A disabled canvas hides its graphics. They do not fall back to the canvas around it, as
        // they do when it is destroyed.
        AddSortedCanvas(a, order: 1).Enabled = false;
        c.SetActive(false);
        Assert.Equal("b b1", Order);

        // Destroying b removes its child b1 too, and the order shows this without waiting for a
        // frame.
        b.Destroy();
        Assert.Equal("", Order);
    }

    [Fact]
    public void Without_its_own_canvas_a_graphic_returns_to_the_canvas_around_it()
    {
        var (a, _, _) = AddDots();
        var nested = AddSortedCanvas(a, order: 1);
        Assert.Equal("b b1 c a", Order);

        nested.Destroy();
        Assert.Equal("a b b1 c", Order);
    }

    [Fact]
    public void Raising_one_graphic_keeps_the_others_in_order()
    {
        // All but one of these compare as equal. An unstable sort can keep a short list in order
        // by chance, as Array.Sort does with up to 16 elements because it uses insertion sort for
        // them, so the test needs a longer one.
        for (var i = 0; i < 40; i++) AddDot($"{i}", canvas);
        AddSortedCanvas(canvas.Children[5], order: 1);

        int[] expected = [.. Enumerable.Range(0, 40).Where(static i => i != 5), 5];
        Assert.Equal(expected, Canvas.DrawingOrder.Select(static graphic => int.Parse(graphic.Name)));
    }

    [Fact]
    public void Reading_the_unchanged_drawing_order_allocates_nothing()
    {
        AddDot("a", canvas);
        // This first read may build the list. The hundred reads that are measured must then reuse
        // it.
        var order = Canvas.DrawingOrder;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) order = Canvas.DrawingOrder;
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Single(order);
    }

    [Fact]
    public void A_nested_canvas_keeps_its_size_and_knows_its_root()
    {
        var screen = new SceneObject("screen");
        screen.Rectangle.SizeDelta = new(300, 200);
        var nested = screen.Add<Canvas>();
        Assert.Equal(new Vector2(300, 200), nested.Size);

        // Only a root canvas takes its size from the viewport. A nested one keeps the size of its
        // rectangle, and graphics below it belong to it rather than to the root.
        screen.SetParent(canvas);
        Assert.Equal(new Vector2(300, 200), nested.Size);
        Assert.Same(canvas.Get<Canvas>(), nested.Root);
        Assert.Same(nested, Canvas.Of(AddDot("dot", screen).Get<Dot>()!));
    }

    [Fact]
    public void Without_its_canvas_a_rectangle_has_its_own_size_again()
    {
        // The canvas overrules this size while it exists and stays 10 world units high, but the
        // value is kept for later.
        canvas.Rectangle.SizeDelta = new(3, 2);
        Assert.Equal(10, canvas.Rectangle.WorldArea().Height);

        canvas.Get<Canvas>()!.Destroy();
        Host.Frame();
        // Centred on the origin, the area starts at -3 / 2 and -2 / 2. The scale of the canvas is
        // gone as well, so one unit is one world unit again.
        Assert.Equal(new Area(-1.5f, -1, 3, 2), canvas.Rectangle.WorldArea());
    }

    [Fact]
    public void The_scaler_sets_the_width_of_the_canvas()
    {
        var scaler = canvas.Add<CanvasScaler>();
        // The viewport of 540 x 960 pixels has a ratio of 9:16, so a width of 1080 gives a height
        // of 1080 * 16 / 9 = 1920. The zero height set below has no influence, as the scaler
        // follows the width.
        Assert.Equal(new Vector2(1080, 1920), canvas.Rectangle.Size);

        scaler.ReferenceSize = new(540, 0);
        Assert.Equal(new Vector2(540, 960), canvas.Rectangle.Size);
    }

    [Fact]
    public void In_a_wide_window_the_viewport_is_three_quarters_as_wide_as_high_and_centred()
    {
        canvas.Add<CanvasScaler>();
        Host.Resize(1920, 1080);
        // The width is 1080 * 3 / 4 = 810, and the margins are (1920 - 810) / 2 = 555 on both
        // sides.
        Assert.Equal(new Area(555, 0, 810, 1080), Screen.AreaInWindow);
        Assert.Equal((810, 1080), (Screen.Width, Screen.Height));
        Assert.Equal(Orientation.Portrait, Screen.Orientation);
    }

    [Fact]
    public void The_viewport_fills_a_wide_window_if_the_scaler_allows_it()
    {
        var scaler = canvas.Add<CanvasScaler>();
        Host.Resize(1920, 1080);
        scaler.ReferenceSize = new(1920, 1080);
        // The window's ratio of 1.78 is below this limit, so no margins remain. The change takes
        // effect without another resize.
        scaler.MaxAspect = 3;
        Assert.Equal((1920, 1080), (Screen.Width, Screen.Height));
        Assert.Equal(Orientation.LandscapeLeft, Screen.Orientation);
        Assert.Equal(new Vector2(1920, 1080), canvas.Rectangle.Size);
    }

    [Fact]
    public void A_second_canvas_can_match_its_reference_height_in_a_wide_viewport()
    {
        canvas.Add<CanvasScaler>().MaxAspect = 3;
        var second = SceneObject.Create("second");
        second.Add<Canvas>();
        // The first canvas keeps its width of 1080, while this one keeps its height of 1920 and
        // gets 1920 * 16 / 9 = 3413.3 as its width.
        second.Add<CanvasScaler>().FollowsHeight = true;

        Host.Resize(1920, 1080);
        Assert.Equal(1080, canvas.Rectangle.Size.X);
        Assert.Equal(1920, second.Rectangle.Size.Y);
        Assert.Equal(1920 * 16 / 9f, second.Rectangle.Size.X, 0.01f);
    }

    [Fact]
    public void The_screen_size_is_known_before_any_hook_of_a_new_scene_runs()
    {
        Host.Resize(1920, 1080);
        // Leaves the canvas of the new scene as the only one that can determine the viewport.
        canvas.DestroyNow();

        var scene = new SceneObject("scene");
        var first = scene.Add<Recorder>();
        Area seen = default;
        // The recorder comes before the canvas in the hierarchy, so its hook would see an outdated
        // area if the screen were measured only when the canvas is created.
        first.WhenCreated = _ => seen = Screen.SafeArea;

        var next = new SceneObject("canvas", scene);
        next.Add<Canvas>();
        next.Add<CanvasScaler>().MaxAspect = 2;

        // The objects were built outside the scene. Removing the parent puts them into it, and
        // that runs their hooks.
        scene.SetParent(null);
        CallLog.Take();
        Assert.Equal(new Area(0, 0, 1920, 1080), seen);
    }
}
