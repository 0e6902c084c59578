/*
 * Tests how a Rectangle derives its size and place from anchors, offsets, pivot and parent, and
 * how Screen converts between pixels and world units. All boxes are built by Box, mostly below a
 * root canvas. Unless a test resizes the window, it has 540 x 960 pixels, and the canvas is 1080 x
 * 1920 units large and 10 world units high. One pixel is therefore 2 canvas units, and one world
 * unit is 96 pixels. Positions are read straight after a change, without running a frame.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class RectangleTests : HostTest
{
    readonly Rectangle canvas;

    public RectangleTests() => canvas = AddCanvas().Rectangle;

    static Rectangle Box(Rectangle? parent, float width, float height, Vector2 position = default)
    {
        // A new rectangle has both anchors in the middle of its parent, so SizeDelta is its size
        // and the position counts from the parent's centre. Without a parent, the box stays
        // outside the scene.
        var box = new SceneObject("box", parent?.Object).Rectangle;
        box.SizeDelta = new(width, height);
        box.AnchoredPosition = position;
        return box;
    }

    static void AssertClose(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");

    /// <summary>
    /// The canvas is always 1080 wide, so its height is 1080 divided by the aspect ratio: 1080 * 4
    /// / 3 = 1440. The ratio is kept between 9:20 and 3:4. A window of 1600 x 1200 thus gives the
    /// same result as one of 900 x 1200, and 450 x 1400 gives 1080 * 20 / 9 = 2400.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 5 * 9 / 16f, 1920)]    // 5 units from the centre, times the aspect ratio
    [InlineData(1080, 1920, 5 * 9 / 16f, 1920)]
    [InlineData(900, 1200, 5 * 3 / 4f, 1440)]
    [InlineData(1600, 1200, 5 * 3 / 4f, 1440)]   // with margins at the sides
    [InlineData(450, 1400, 5 * 9 / 20f, 2400)]   // with margins above and below
    public void The_root_canvas_fills_the_viewport_which_is_ten_world_units_high(
        int width, int height, float right, float canvasHeight)
    {
        Host.Resize(width, height);
        Span<Vector3> corners = stackalloc Vector3[4];
        canvas.WorldCorners(corners);

        // The corners run clockwise from the lower left one.
        AssertClose(new(-right, -5, 0), corners[0]);
        AssertClose(new(-right, 5, 0), corners[1]);
        AssertClose(new(right, 5, 0), corners[2]);
        AssertClose(new(right, -5, 0), corners[3]);
        Assert.Equal(new Vector2(1080, canvasHeight), canvas.Size);
        Assert.Equal(10 / canvasHeight, canvas.LocalScale.Y, 1e-6f);
    }

    /// <summary>
    /// Adds a box that fills its parent except for 10 units at the left, 20 at the bottom, 30 at the right and 40 at
    /// the top.
    /// </summary>
    static Rectangle StretchedBox(Rectangle parent)
    {
        var box = Box(parent, 0, 0);
        box.AnchorMin = Vector2.Zero;
        box.AnchorMax = Vector2.One;
        box.OffsetMin = new(10, 20);
        // Offsets count from the anchors to the right and upwards, so a margin at the right or the
        // top is negative.
        box.OffsetMax = new(-30, -40);
        return box;
    }

    [Fact]
    public void A_stretched_rectangle_keeps_its_distance_from_the_edges_of_its_parent()
    {
        var outer = Box(canvas, 400, 200);
        var inner = StretchedBox(outer);
        // The size is 400 - 10 - 30 = 360 by 200 - 20 - 40 = 140. Unequal margins shift the centre
        // by (10 - 30) / 2 = -10 and (20 - 40) / 2 = -10.
        Assert.Equal(new Vector2(360, 140), inner.Size);
        AssertClose(new(-10, -10, 0), inner.LocalPosition);

        outer.SizeDelta = new(600, 200);
        Assert.Equal(new Vector2(560, 140), inner.Size);
        Assert.Equal(new Vector2(10, 20), inner.OffsetMin);
        Assert.Equal(new Vector2(-30, -40), inner.OffsetMax);
    }

    [Fact]
    public void Moving_one_edge_of_a_rectangle_leaves_the_opposite_edge_in_place()
    {
        var box = StretchedBox(Box(canvas, 400, 200));
        // The upper offset goes from -40 to 10, so the box now extends beyond its parent. Position
        // and size delta must both change to keep the lower edge in place.
        box.OffsetMax += new Vector2(0, 50);
        Assert.Equal(20, box.OffsetMin.Y);
        Assert.Equal(140 + 50, box.Size.Y);
    }

    [Fact]
    public void Setting_the_width_keeps_the_anchors_and_the_height()
    {
        var box = StretchedBox(Box(canvas, 400, 200));
        // The anchors still span the 400 units of the parent, so the size delta has to become 100
        // - 400 = -300.
        box.SetSize(Axis.Horizontal, 100);
        Assert.Equal(new Vector2(100, 140), box.Size);
        Assert.Equal(Vector2.Zero, box.AnchorMin);
    }

    [Fact]
    public void Changing_anchors_or_pivot_moves_the_rectangle_but_keeps_its_anchored_position_and_size_delta()
    {
        var outer = Box(canvas, 400, 200);
        var box = Box(outer, 50, 50, new(7, 8));

        box.AnchorMin = Vector2.Zero;
        box.AnchorMax = Vector2.Zero;
        AssertClose(new(7 - 200, 8 - 100, 0), box.LocalPosition);   // from the lower left corner, not the centre

        box.Pivot = Vector2.Zero;
        Assert.Equal(new Vector2(7, 8), box.AnchoredPosition);
        Assert.Equal(new Vector2(50, 50), box.SizeDelta);
        // The local area starts at the pivot, now the lower left corner, and the centre of the box
        // is at (25, 25).
        Assert.Equal(new Area(0, 0, 50, 50), box.Local);
        AssertClose(box.ToWorld(new(25, 25, 0)), box.WorldCenter);
    }

    [Fact]
    public void Objects_outside_a_scene_can_be_measured()
    {
        var template = Box(null, 300, 100);
        // A negative width is valid here: once the anchors span the parent, it means 300 - 20 =
        // 280.
        var child = Box(template, -20, 10);
        child.AnchorMax = new(1, 0.5f);
        child.AnchorMin = new(0, 0.5f);
        Assert.Equal(new Vector2(280, 10), child.Size);

        // Without a parent there is nothing for the anchors to span, so the size remains the size
        // delta.
        template.AnchorMin = Vector2.Zero;
        Assert.Equal(new Vector2(300, 100), template.Size);
    }

    /// <summary>Adds a box that is as wide as its parent, 300 units, and rotated by 30 degrees.</summary>
    Rectangle FullWidthBox()
    {
        // The width of 0 is added to the span of the anchors, which is the full 300 units.
        var box = Box(Box(canvas, 300, 100, new(50, 60)), 0, 40);
        box.AnchorMin = new(0, 0.5f);
        box.AnchorMax = new(1, 0.5f);
        box.RotationZ = 30;
        return box;
    }

    [Fact]
    public void An_object_can_look_the_same_on_a_new_parent()
    {
        var box = FullWidthBox();
        var place = box.WorldPosition;
        var parent = Box(canvas, 1000, 500, new(-20, 10));
        parent.LocalScale = new(2, 2, 1);
        parent.RotationZ = 90;

        // The anchors would stretch the box to the 1000 units of its new parent, so its size must
        // be corrected too. The parent's scale of 2 and its turn of 90 degrees are undone by a
        // local scale of 1 / 2 and a rotation of 30 - 90 = -60.
        box.Object.SetParent(parent.Object, keepWorld: true);
        AssertClose(place, box.WorldPosition);
        Assert.Equal(300, box.Size.X, 1e-3f);
        Assert.Equal(1 / 2f, box.LocalScale.X, 1e-4f);
        Assert.Equal(30 - 90, box.RotationZ, 1e-3f);
    }

    [Fact]
    public void By_default_an_object_adapts_to_its_new_parent()
    {
        var box = FullWidthBox();
        box.LocalScale = new(0.5f, 0.5f, 1);
        var parent = Box(canvas, 1000, 500);
        parent.LocalScale = new(2, 2, 1);

        // Local scale and anchors stay as they are, so the box takes on the width of its new
        // parent and looks twice as large as its own scale says.
        box.Object.SetParent(parent.Object);
        Assert.Equal(1000, box.Size.X, 1e-3f);
        Assert.Equal(0.5f, box.LocalScale.X, 1e-4f);
    }

    [Fact]
    public void An_object_keeps_its_scale_on_a_new_parent_that_is_about_to_appear()
    {
        var box = FullWidthBox();
        box.LocalScale = new(0.5f, 0.5f, 1);
        var parent = Box(canvas, 1000, 500);
        // This is (0, 0, 1), a parent with no width or height. Dividing by it to keep the world
        // scale would give infinity, so the local scale has to stay as it was.
        parent.LocalScale = Vector3.UnitZ;

        box.Object.SetParent(parent.Object, keepWorld: true);
        Assert.Equal(0.5f, box.LocalScale.X, 1e-4f);
    }

    [Fact]
    public void Restoring_the_world_position_undoes_the_jump_after_changing_anchors()
    {
        var parent = Box(canvas, 400, 200);
        var item = Box(parent, 50, 50, new(7, 8));
        var place = item.WorldPosition;

        // Moving the anchors from the centre to the upper right corner shifts the box by (200,
        // 100) canvas units.
        item.AnchorMin = Vector2.One;
        item.AnchorMax = Vector2.One;
        Assert.NotEqual(place, item.WorldPosition);

        item.WorldPosition = place;
        AssertClose(place, item.WorldPosition);
    }

    [Fact]
    public void Pixels_and_world_positions_convert_both_ways_even_outside_the_screen()
    {
        const float right = 5 * 540 / 960f;   // the viewport reaches 5 units up and down from the centre
        // Pixels count from the lower left corner, and the depth of 3 has no influence. In the
        // next check, 10 units below the centre are 480 - 10 * 96 = -480.
        Assert.Equal(new(270, 480), Screen.ToPixel(new(0, 0, 3)));
        Assert.Equal(new(540, -480), Screen.ToPixel(new(right, -10, 0)));
        Assert.Equal(new(right, -10), Screen.ToWorld(new(540, -480)));
        Assert.Equal(2 * right, Screen.WorldWidth);
        Assert.Equal(new Area(0, 0, 540, 960), Screen.SafeArea);
    }

    [Fact]
    public void Disabling_the_main_camera_makes_another_one_the_main_camera()
    {
        var other = SceneObject.Create("Other").Add<Camera>();
        Assert.NotSame(other, Camera.Main);
        // The remaining camera takes over at once, without a frame in between.
        Camera.Main!.Enabled = false;
        Assert.Same(other, Camera.Main);
    }

    [Fact]
    public void Screen_points_map_onto_rotated_and_scaled_rectangles()
    {
        var box = Box(canvas, 200, 200, new(100, 0));
        // A depth of 0 makes the full matrix impossible to invert, yet points in the plane of the
        // box must still be mapped.
        box.LocalScale = new(2, 2, 0);
        box.RotationZ = 90;

        // The point is 50 pixels above the middle of the box. That is 100 canvas units, and 50 units of the box.
        Assert.True(box.ScreenToLocal(new(270 + 50, 480 + 50), out var local));
        // The box is turned by 90 degrees, so up on the screen is its own positive x direction.
        AssertClose(new(50, 0, 0), new(local, 0));

        Assert.True(box.ScreenToWorld(new(270, 480), out var world));
        AssertClose(Vector3.Zero, world);
    }

    [Fact]
    public void Points_cannot_be_mapped_onto_a_rectangle_that_is_scaled_to_nothing()
    {
        var box = Box(canvas, 200, 200);
        // No point has a unique counterpart on such a box. ScreenToLocal reports this with false,
        // while ToLocal can only return zero, which keeps infinity and NaN out of later sums.
        box.LocalScale = new(0, 0, 1);
        Assert.False(box.ScreenToLocal(new(320, 530), out var local));
        Assert.Equal(Vector2.Zero, local);
        Assert.Equal(Vector3.Zero, box.ToLocal(new(1, 1, 0)));
    }

    [Fact]
    public void A_full_turn_is_no_rotation()
    {
        var box = Box(canvas, 200, 200);
        // A quaternion holds half the angle, so computing it from 360 degrees directly gives a W
        // of cos(180°) = -1. That is the same rotation, but IsIdentity accepts only a W of 1.
        box.RotationZ = 360;
        Assert.True(box.LocalRotation.IsIdentity);
    }

    [Fact]
    public void The_screen_keeps_its_size_when_a_minimised_window_reports_zero()
    {
        Screen.Resize(0, 0, 160);
        Assert.Equal((540, 960), (Screen.Width, Screen.Height));
    }

    [Fact]
    public void The_version_changes_whenever_the_rectangle_moves()
    {
        var outer = Box(canvas, 400, 200);
        var inner = Box(outer, 50, 50);
        var other = Box(canvas, 50, 50);
        var before = inner.Version;
        var still = other.Version;

        // Moving the parent has to change the version of the child, but not that of a box
        // elsewhere on the canvas.
        outer.AnchoredPosition = new(1, 0);
        var moved = inner.Version;
        Assert.NotEqual(before, moved);
        Assert.Equal(still, other.Version);

        // Assigning the same value again is no movement and keeps the version.
        outer.AnchoredPosition = new(1, 0);
        Assert.Equal(moved, inner.Version);

        // The new window changes the scale of the root canvas, which moves everything below it in
        // the world.
        Host.Resize(900, 1200);
        Assert.NotEqual(moved, inner.Version);
    }

    [Fact]
    public void Reading_all_positions_while_one_moves_allocates_nothing()
    {
        var all = Enumerable.Range(0, 300).Select(i => Box(canvas, i, i)).ToArray();
        // Allocations that happen only once, on first use, fall into these two calls and not into
        // the measurement.
        var sum = Frame(0) + Frame(1);   // warm-up

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 2; i < 10; i++) sum += Frame(i);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(float.IsFinite(sum));

        float Frame(int i)
        {
            // The position differs in each call, so the cached places really become outdated and
            // must be updated without allocating.
            all[0].AnchoredPosition = new(i, i);
            var x = 0f;
            foreach (var box in all) x += box.LocalToWorld.M41;
            return x;
        }
    }
}
