using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class RectangleTests : HostTest
{
    readonly Rectangle canvas;

    public RectangleTests() => canvas = AddCanvas().Rectangle;

    static Rectangle Box(Rectangle? parent, float width, float height, Vector2 position = default)
    {
        var box = new SceneObject("box", parent?.Object).Rectangle;
        box.SizeDelta = new(width, height);
        box.AnchoredPosition = position;
        return box;
    }

    static void AssertClose(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");

    [Theory]
    [InlineData(540, 960, 2.8125f, 1920)]
    [InlineData(1080, 1920, 2.8125f, 1920)]
    [InlineData(900, 1200, 3.75f, 1440)]
    [InlineData(1600, 1200, 3.75f, 1440)]   // with margins at the sides
    [InlineData(450, 1400, 2.25f, 2400)]    // with margins above and below
    public void The_root_canvas_fills_the_viewport_which_is_ten_world_units_high(
        int width, int height, float right, float canvasHeight)
    {
        Host.Resize(width, height);
        Span<Vector3> corners = stackalloc Vector3[4];
        canvas.WorldCorners(corners);

        AssertClose(new(-right, -5, 0), corners[0]);
        AssertClose(new(-right, 5, 0), corners[1]);
        AssertClose(new(right, 5, 0), corners[2]);
        AssertClose(new(right, -5, 0), corners[3]);
        Assert.Equal(new Vector2(1080, canvasHeight), canvas.Size);
        Assert.Equal(10 / canvasHeight, canvas.LocalScale.Y, 1e-6f);
    }

    [Fact]
    public void Size_and_offsets_update_immediately()
    {
        var outer = Box(canvas, 400, 200);
        var inner = Box(outer, 0, 0);
        inner.AnchorMin = Vector2.Zero;
        inner.AnchorMax = Vector2.One;
        inner.OffsetMin = new(10, 20);
        inner.OffsetMax = new(-30, -40);

        Assert.Equal(new Vector2(360, 140), inner.Size);
        AssertClose(new(-10, -10, 0), inner.LocalPosition);

        outer.SizeDelta = new(600, 200);
        Assert.Equal(new Vector2(560, 140), inner.Size);
        Assert.Equal((new Vector2(10, 20), new Vector2(-30, -40)), (inner.OffsetMin, inner.OffsetMax));

        inner.OffsetMax += new Vector2(0, 50);
        Assert.Equal((20, 190), (inner.OffsetMin.Y, inner.Size.Y));

        inner.SetSize(Axis.Horizontal, 100);
        Assert.Equal(new Vector2(100, 190), inner.Size);
        Assert.Equal(Vector2.Zero, inner.AnchorMin);
    }

    [Fact]
    public void Changing_anchors_or_pivot_moves_the_rectangle_but_keeps_its_anchored_position_and_size_delta()
    {
        var outer = Box(canvas, 400, 200);
        var box = Box(outer, 50, 50, new(7, 8));

        box.AnchorMin = Vector2.Zero;
        box.AnchorMax = Vector2.Zero;
        AssertClose(new(-193, -92, 0), box.LocalPosition);

        box.Pivot = Vector2.Zero;
        Assert.Equal((new Vector2(7, 8), new Vector2(50, 50)), (box.AnchoredPosition, box.SizeDelta));
        Assert.Equal(new Area(0, 0, 50, 50), box.Local);
        AssertClose(box.ToWorld(new(25, 25, 0)), box.WorldCenter);
    }

    [Fact]
    public void Objects_outside_a_scene_can_be_measured()
    {
        var template = Box(null, 300, 100);
        var child = Box(template, -20, 10);
        child.AnchorMax = new(1, 0.5f);
        child.AnchorMin = new(0, 0.5f);
        Assert.Equal(new Vector2(280, 10), child.Size);

        template.AnchorMin = Vector2.Zero;
        Assert.Equal(new Vector2(300, 100), template.Size);
    }

    [Fact]
    public void Reparenting_can_preserve_the_size_and_world_position()
    {
        var narrow = Box(canvas, 300, 100, new(50, 60));
        var wide = Box(canvas, 1000, 500, new(-20, 10));
        wide.LocalScale = new(2, 2, 1);
        wide.RotationZ = 90;

        var child = Box(narrow, 0, 40);
        child.AnchorMin = new(0, 0.5f);
        child.AnchorMax = new(1, 0.5f);
        child.RotationZ = 30;
        var before = child.WorldPosition;

        child.Object.SetParent(wide.Object, keepWorld: true);
        Assert.Equal(300, child.Size.X, 1e-3f);
        Assert.Equal(0.5f, child.LocalScale.X, 1e-4f);
        Assert.Equal(-60, child.RotationZ, 1e-3f);
        AssertClose(before, child.WorldPosition);

        child.Object.SetParent(narrow.Object);
        Assert.Equal(0.5f, child.LocalScale.X, 1e-4f);
        Assert.Equal(-400, child.Size.X, 1e-3f);

        wide.LocalScale = Vector3.UnitZ;   // about to appear
        child.Object.SetParent(wide.Object, keepWorld: true);
        Assert.Equal(0.5f, child.LocalScale.X, 1e-4f);
    }

    [Fact]
    public void Restoring_the_world_position_undoes_the_jump_after_changing_anchors()
    {
        var parent = Box(canvas, 400, 200);
        var item = Box(parent, 50, 50, new(7, 8));
        var place = item.WorldPosition;

        item.AnchorMin = Vector2.One;
        item.AnchorMax = Vector2.One;
        Assert.NotEqual(place, item.WorldPosition);

        item.WorldPosition = place;
        AssertClose(place, item.WorldPosition);
    }

    [Fact]
    public void Pixels_and_world_positions_convert_both_ways_even_outside_the_screen()
    {
        Assert.Equal(new(270, 480), Screen.ToPixel(new(0, 0, 3)));
        Assert.Equal(new(540, -480), Screen.ToPixel(new(2.8125f, -10, 0)));
        Assert.Equal(new(2.8125f, -10), Screen.ToWorld(new(540, -480)));
        Assert.Equal(5.625f, Screen.WorldWidth);
        Assert.Equal(new Area(0, 0, 540, 960), Screen.SafeArea);
    }

    [Fact]
    public void Disabling_the_main_camera_makes_another_one_the_main_camera()
    {
        var other = SceneObject.Create("Other").Add<Camera>();
        Assert.NotSame(other, Camera.Main);
        Camera.Main!.Enabled = false;
        Assert.Same(other, Camera.Main);
    }

    [Fact]
    public void Screen_points_map_onto_rotated_and_scaled_rectangles()
    {
        var box = Box(canvas, 200, 200, new(100, 0));
        box.LocalScale = new(2, 2, 0);
        box.RotationZ = 90;

        Assert.True(box.ScreenToLocal(new(270 + 50, 480 + 50), out var local));
        AssertClose(new(50, 0, 0), new(local, 0));
        Assert.True(box.ScreenToWorld(new(270, 480), out var world));
        AssertClose(Vector3.Zero, world);

        box.RotationZ = 360;
        Assert.True(box.LocalRotation.IsIdentity);
        box.LocalScale = new(0, 0, 1);
        Assert.False(box.ScreenToLocal(new(320, 530), out local));
        Assert.Equal(Vector2.Zero, local);
        Assert.Equal(Vector3.Zero, box.ToLocal(new(1, 1, 0)));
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

        outer.AnchoredPosition = new(1, 0);
        var moved = inner.Version;
        Assert.NotEqual(before, moved);
        Assert.Equal(still, other.Version);

        outer.AnchoredPosition = new(1, 0);
        Assert.Equal(moved, inner.Version);

        Host.Resize(900, 1200);
        Assert.NotEqual(moved, inner.Version);
    }

    [Fact]
    public void Reading_all_positions_while_one_moves_allocates_nothing()
    {
        var all = Enumerable.Range(0, 300).Select(i => Box(canvas, i, i)).ToArray();
        var sum = Frame(0) + Frame(1);   // warm-up

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 2; i < 10; i++) sum += Frame(i);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(float.IsFinite(sum));

        float Frame(int i)
        {
            all[0].AnchoredPosition = new(i, i);
            var x = 0f;
            foreach (var box in all) x += box.LocalToWorld.M41;
            return x;
        }
    }
}
