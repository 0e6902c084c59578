/*
 * Checks how rectangular, shape and scroll masks, fade layers and window margins limit what is
 * drawn and hit. The tests build a small scene, run a frame through the host, and then compare
 * single pixels, hit tests or the host's search for old pixels. Coordinates for boxes and seen
 * colours start at the centre of a viewport of 540 by 960 units, while DrawWindow returns pixels
 * of the whole window, counted from its upper left corner.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class MaskTests : DrawingTest
{
    /// <summary>
    /// Distances from the centre, on either side of the edge of a mask that is 100 units wide and centred.
    /// </summary>
    const float Inside = 40;
    const float Outside = 60;

    /// <summary>Returns whether a click hits the graphic, at a distance to the right of the centre.</summary>
    static bool IsHit(Graphic graphic, float x) => graphic.IsHit(new(270 + x, 480));

    [Fact]
    public void A_rect_mask_clips_drawing_and_hits_until_it_is_removed()
    {
        var view = new SceneObject("View", Canvas);
        view.Rectangle.SizeDelta = new(100, 100);
        // Reaches 100 units from the centre, so the point at 60 is on the image and only the mask,
        // which ends at 50, can hide it.
        var image = Box(0, 0, 200, 200, Red, view);
        var mask = view.Add<RectMask>();
        Host.Frame();
        AssertSeen(Red, Inside, 0);
        AssertSeen(Color.Black, Outside, 0);
        Assert.True(IsHit(image, Inside));
        Assert.False(IsHit(image, Outside));

        mask.Destroy();
        Host.Frame();
        AssertSeen(Red, Outside, 0);
        Assert.True(IsHit(image, Outside));
    }

    [Fact]
    public void Objects_hidden_during_a_window_resize_reappear_in_the_right_place()
    {
        Host.Resize(1080, 1920);
        var window = Box(0, 0, 100, 100, Green);
        window.Object.Add<RectMask>();
        Box(0, 0, 200, 200, Red, window.Object);

        Host.Frame();
        window.Object.SetActive(false);
        Host.Frame();

        // Halves the window's width and height while the objects are inactive, so pixel positions
        // remembered from the earlier frame would be wrong when they return.
        Host.Resize(540, 960);
        Host.Frame();
        window.Object.SetActive(true);
        Host.Frame();
        AssertSeen(Red, Inside, 0);
        AssertSeen(Color.Black, Outside, 0);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(0.7f)]
    public void An_image_as_large_as_its_mask_is_not_cropped(float x)
    {
        // With x = 0.5 the edges lie between two pixels. The mask and the image inside it must
        // treat them alike, or a column of the green box would show beside the red one.
        var window = Box(x, 0, 100, 100, Green);
        window.Object.Add<RectMask>();
        Box(0, 0, 100, 100, Red, window.Object);
        Host.Frame();
        Assert.DoesNotContain(Green.ToSkia(), ColorsOfMiddleRow());
    }

    [Fact]
    public void Scrolled_content_fades_only_at_edges_beyond_which_it_continues()
    {
        var scroll = Place<ScrollView>(0, 0, 100, 200);
        var view = Place<ScrollMask>(0, 0, 100, 200, scroll.Object);
        // Twice as high as the view, so 200 units of it are hidden at either end of the scroll
        // range.
        var list = Box(0, 0, 100, 400, Red, view.Object).Rectangle;
        scroll.Viewport = view.Rectangle;
        scroll.Content = list;
        view.Scroll = scroll;
        view.Fading = 40;

        // Shows the top of the list. Nothing continues above, so y = 98 is fully red. The list
        // does continue below, so it fades over the last 40 units, from y = -60 to -100, and is
        // half faded at -80.
        scroll.VerticalPosition = 1;
        Settle();
        AssertSeen(Red, 0, 98);
        AssertSeen(Red, 0, -50);
        AssertHalfFaded(-80);
        AssertSeen(Color.Black, 0, -101);

        // Shows the end of the list, which swaps the roles of the two edges.
        scroll.VerticalPosition = 0;
        Settle();
        AssertHalfFaded(80);
        AssertSeen(Red, 0, -98);

        static void AssertHalfFaded(float y) => Assert.InRange(ColorAt(0, y).Red, 100, 155);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_shape_mask_clips_to_the_alpha_of_its_graphic(bool shapeIsSeen)
    {
        var shape = Box(0, 0, 100, 100, Blue);
        shape.Sprite = Sprite.Path(100, 100, "M0 0H50V100H0Z", Color.White);   // only the left half is opaque
        // A disabled graphic is not drawn itself but still shapes the mask. The last point checked
        // in the left half, below the red box, tells the two cases apart.
        shape.Enabled = shapeIsSeen;
        shape.Object.Add<ShapeMask>();
        Box(0, 25, 200, 50, Red, shape.Object);   // covers the upper half
        Box(100, -150, 50, 50, Green);            // is not masked

        Host.Frame();
        AssertSeen(Red, -25, 25);
        // The red box covers this point, but the shape is transparent there.
        AssertSeen(Color.Black, 25, 25);
        AssertSeen(shapeIsSeen ? Blue : Color.Black, -25, -25);
        AssertSeen(Green, 100, -150);
    }

    [Fact]
    public void Nested_masks_all_apply()
    {
        var outer = Place<RectMask>(0, 0, 100, 100);
        var inner = Place<RectMask>(50, 0, 100, 100, outer.Object);   // begins in the middle of the outer one
        // The outer mask spans x = -50 to 50 and the inner one 0 to 100, so red may show only from
        // 0 to 50. The points at -10 and 60 each lie in just one of the two masks.
        Box(0, 0, 400, 50, Red, inner.Object);
        // Belongs to the outer mask only, so it shows at x = -10, where the inner mask would hide
        // it.
        Box(0, -40, 400, 20, Green, outer.Object);

        Host.Frame();
        AssertSeen(Color.Black, -10, 0);
        AssertSeen(Red, 10, 0);
        AssertSeen(Color.Black, Outside, 0);
        AssertSeen(Green, -10, -40);
    }

    [Fact]
    public void Disabling_a_mask_also_redraws_the_content_of_masks_inside_it()
    {
        var outer = Place<RectMask>(0, 0, 100, 100);
        var inner = Place<RectMask>(0, 0, 200, 200, outer.Object);
        var box = Box(0, 0, 400, 400, Red, inner.Object);
        Host.Frame();
        AssertSeen(Color.Black, Outside, 0);
        Assert.False(IsHit(box, Outside));

        outer.Enabled = false;
        // The hit test must follow the change at once, before a frame has run. The inner mask
        // still reaches 100, so it does not hide the point at 60.
        Assert.True(IsHit(box, Outside));
        Host.Frame();
        Assert.Null(Host.FindOldPixels());
        AssertSeen(Red, Outside, 0);
    }

    [Fact]
    public void A_canvas_with_its_own_sorting_ignores_the_mask()
    {
        var mask = Place<RectMask>(0, 0, 50, 50);
        var box = Box(0, 0, 200, 50, Red, mask.Object);
        box.Object.Add<Canvas>().OverrideSorting = true;
        Host.Frame();
        // The mask ends at x = 25 and the box at 100, so only a box that ignores the mask shows
        // here.
        AssertSeen(Red, 90, 0);
    }

    [Fact]
    public void Overlapping_graphics_in_a_fade_layer_do_not_show_through_each_other()
    {
        var group = Place<CanvasGroup>(0, 0, 20, 20);
        group.Object.Add<GroupFadeLayer>();
        Box(0, 0, 100, 100, Blue, group.Object);
        Box(0, 0, 50, 50, Red, group.Object);
        // Spans x = 35 to 45, where only the blue box lies beneath it, as the red one ends at 25.
        var sorted = Box(40, 0, 10, 10, Green, group.Object);
        sorted.Object.Add<Canvas>().OverrideSorting = true;

        // Goes through 0 and back up, so the layer must also reappear after it was invisible.
        foreach (var alpha in (ReadOnlySpan<float>)[1, 0.5f, 0, 0.25f])
        {
            group.Alpha = alpha;
            Assert.True(FrameDraws());
            // If the boxes were faded one by one, blue would shine through the red, with 0.25 at
            // an alpha of 0.5.
            AssertSeen(new(alpha, 0, 0), 0, 0);
            AssertSeen(new(0, 0, alpha), -40, 0);

            // A canvas with its own sorting is not part of the layer, so the blue box does show through.
            var blue = alpha * (1 - alpha);
            // At an alpha of 0.5, the layer leaves blue at 0.5, and the green box drawn over it
            // halves that to 0.25.
            AssertSeen(new(0, alpha, blue), 40, 0);
        }
    }

    [Fact]
    public void Graphics_that_extend_beyond_their_fade_layer_can_be_hit_there()
    {
        var layer = Place<GroupFadeLayer>(0, 0, 20, 20);
        var box = Box(0, 0, 50, 50, Red, layer.Object);
        // The layer ends at 10 and the box at 25, so the layer's own size must not limit hits.
        Assert.True(IsHit(box, 20));
    }

    [Fact]
    public void Graphics_repeated_in_the_margins_fade_with_their_screen()
    {
        Host.Resize(2400, 960);   // each margin is wider than the viewport
        var page = Place<CanvasGroup>(0, 0, 20, 20);
        page.Object.Add<GroupFadeLayer>();
        Box(0, 0, 50, 50, Blue, page.Object);   // must not shine through the red box
        // Centred in the window, the box alone would cover the pixels from 200 to 2200. The pixels
        // checked at 20 and 2380 are red only because it is repeated.
        Box(0, 0, 2000, 2000, Red, page.Object).RepeatsInMargins = true;
        page.Alpha = 0.5f;
        Host.Frame();

        using var window = DrawWindow(width: 2400);
        var middle = window.GetPixel(1200, 480);
        Assert.Equal(128, middle.Red);

        var leftMargin = window.GetPixel(20, 480);
        var rightMargin = window.GetPixel(2380, 480);
        Assert.Equal(middle, leftMargin);
        Assert.Equal(middle, rightMargin);
    }

    /// <summary>Draws the whole window, including its margins.</summary>
    static SKBitmap DrawWindow(int width)
    {
        // The height is fixed, so callers must resize the host to 960 first. They also own the
        // bitmap and dispose of it.
        var window = new SKBitmap(width, 960);
        using var canvas = new SKCanvas(window);
        Drawing.Redraw(canvas);
        return window;
    }

    [Fact]
    public void Graphics_that_extend_into_the_margins_are_visible_there()
    {
        Box(270, 0, 60, 60, Red);   // in the middle of the viewport's right edge
        foreach (var width in (ReadOnlySpan<int>)[760, 1200])   // both have a viewport of the same size
        {
            Host.Resize(width, 960);
            Settle();

            var edge = (int)(Screen.AreaInWindow.X + Screen.AreaInWindow.Width);
            using var window = DrawWindow(width);
            Assert.Equal(Red.ToSkia(), window.GetPixel(edge + 10, 480));

            // The captured picture holds only the viewport, so this checks the part of the box on
            // the near side of the edge.
            using var viewport = Drawing.Capture().Image!.PeekPixels();
            Assert.Equal(Red.ToSkia(), viewport.GetPixelColor(viewport.Width - 10, 480));
        }
    }

    [Fact]
    public void A_graphic_that_leaves_a_margin_leaves_no_stale_pixels_there()
    {
        Host.Resize(1200, 960);
        var box = Box(270, 0, 60, 60, Red);
        Settle();

        // Moves the box to the centre, so its old place in the right margin must be cleared
        // although nothing is drawn there now.
        box.Rectangle.AnchoredPosition = default;
        Host.Frame();
        Assert.Null(Host.FindOldPixels());
    }

    [Fact]
    public void Margins_are_redrawn_when_a_graphic_is_no_longer_repeated_there()
    {
        Host.Resize(1200, 960);
        var box = Box(0, 0, 2000, 60, Red);
        box.RepeatsInMargins = true;
        Settle();

        box.RepeatsInMargins = false;
        // Changes together with the repetition, before a frame runs, so the area to clear cannot
        // be found from the new state: the box now fits into the viewport.
        box.Rectangle.SizeDelta = new(60, 60);
        Host.Frame();
        Assert.Null(Host.FindOldPixels());
    }

    [Fact]
    public void Only_the_part_of_a_graphic_that_is_in_the_window_is_redrawn()
    {
        Host.Resize(1200, 960);
        var box = Box(0, 0, 60, 60, Red);
        Settle();

        box.Rectangle.SizeDelta = new(2000, 60);
        Host.Frame();
        // The box would reach from -400 to 1600 in the window, so its redrawn part must be cut off
        // at the window's right edge.
        Assert.Equal(1200, Drawing.RedrawnParts[0].Right);
    }

    [Fact]
    public void A_graphic_at_the_top_of_a_narrow_window_is_cut_off_at_the_viewport_and_redrawn_when_it_changes()
    {
        Host.Resize(300, 960);
        var box = Box(0, 0, 100, 100, Red);
        // Both anchors are at the middle of the top edge, so the upper half of the box extends
        // beyond the viewport.
        box.Rectangle.AnchorMin = new(0.5f, 1);
        box.Rectangle.AnchorMax = new(0.5f, 1);
        Settle();

        using var window = DrawWindow(width: 300);
        var top = (int)Screen.AreaInWindow.Y;
        Assert.Equal(SKColors.Black, window.GetPixel(150, top - 10));
        Assert.Equal(Red.ToSkia(), window.GetPixel(150, top + 10));

        box.Color = Green;
        Host.Frame();
        Assert.Null(Host.FindOldPixels());
    }
}
