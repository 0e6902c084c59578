/*
 * Draws images with all sorts of sprites, fills and scales, and checks the pixels or the number of
 * rasters made. Pixel tests place a box, run a frame and compare colours at points relative to the
 * centre of the canvas, with y pointing up. Tests that count rasters compare
 * RasterPool.CreatedCount before and after their change, so that earlier rasters do not matter.
 * Striped sprites serve where blurred pixels have to show, and plain red ones where only presence
 * or size counts.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class ImageTests : DrawingTest
{
    /// <summary>Each of the four rows, from top to bottom, shows with # where the image is visible.</summary>
    [Theory]
    [InlineData(FillKind.Horizontal, 0.25f, "#...", "#...", "#...", "#...")]
    [InlineData(FillKind.Horizontal, 0.75f, "###.", "###.", "###.", "###.")]
    [InlineData(FillKind.Vertical, 0.25f, "....", "....", "....", "####")]
    [InlineData(FillKind.Radial, 0.25f, "..##", "..##", "....", "....")]
    [InlineData(FillKind.Radial, 0.5f, "..##", "..##", "..##", "..##")]
    [InlineData(FillKind.Radial, 1, "####", "####", "####", "####")]
    [InlineData(FillKind.Radial, 0, "....", "....", "....", "....")]
    public void A_fill_shows_only_the_filled_part(FillKind fill, float amount, params string[] rows)
    {
        var image = Box(0, 0, 80, 80, Red);
        image.Kind = ImageKind.Filled;
        image.Fill = fill;
        image.FillAmount = 0.6f;   // is replaced after the first frame
        Host.Frame();

        // Changing the amount after a frame checks that this alone updates the picture. Otherwise,
        // it would still show a fill of 0.6.
        image.FillAmount = amount;
        Host.Frame();

        // The image covers the pixels from (230, 440) to (310, 520). Read the middle of each cell of 20 × 20 pixels.
        using var picture = Drawing.Capture().Image!.PeekPixels();
        string[] drawn = [ReadRow(450), ReadRow(470), ReadRow(490), ReadRow(510)];
        // A radial fill starts at the top and runs clockwise: a quarter shows the upper right
        // cells, a half the right side.
        Assert.Equal(rows, drawn);

        string ReadRow(int y) => $"{Read(240, y)}{Read(260, y)}{Read(280, y)}{Read(300, y)}";

        char Read(int x, int y)
        {
            var color = picture.GetPixelColor(x, y);
            if (color == SKColors.Red) return '#';
            // A mixed colour becomes a question mark, which no expected row contains, so a partly
            // covered sample fails the test.
            return color == SKColors.Black ? '.' : '?';
        }
    }

    [Fact]
    public void Sliced_borders_keep_their_size()
    {
        var image = Box(0, 0, 200, 100, Color.White);
        // Simple stretching to a width of 200 would widen the left border from 10 to about 67, and
        // the point at left + 12 would be red instead of blue.
        image.Sprite = Sprite.Draw(30, 30, DrawBorderedSquare, border: new(10, 10, 10, 10));
        image.Kind = ImageKind.Sliced;

        Host.Frame();
        const float left = -100;
        AssertSeen(Red, left + 8, 0);
        AssertSeen(Blue, left + 12, 0);

        const float top = 50;
        AssertSeen(Red, 0, top - 8);
        AssertSeen(Blue, 0, top - 12);

        static void DrawBorderedSquare(SKCanvas canvas)
        {
            canvas.Clear(SKColors.Red);
            using var paint = new SKPaint { Color = SKColors.Blue };
            canvas.DrawRect(10, 10, 10, 10, paint);
        }
    }

    [Fact]
    public void A_sprite_keeps_its_transparent_margins()
    {
        // Sprite paths have y pointing down, so this quarter appears around (25, -25) on the
        // canvas. If the sprite were cropped to its path and stretched, (-25, 25) would be red
        // too.
        const string lowerRightQuarter = "M50 50H100V100H50Z";
        Box(0, 0, 100, 100, Color.White).Sprite = Sprite.Path(100, 100, lowerRightQuarter, Red);
        Host.Frame();
        AssertSeen(Red, 25, -25);
        AssertSeen(Color.Black, -25, 25);
    }

    [Fact]
    public void A_half_transparent_sprite_shows_what_is_behind_it()
    {
        Box(0, 0, 50, 50, Blue);
        Box(0, 0, 50, 50, Color.White).Sprite =
            Sprite.Draw(50, 50, static canvas => canvas.Clear(SKColors.Red.WithAlpha(128)));
        Host.Frame();
        // An alpha of 128 out of 255 is slightly more than a half, which the tolerance of
        // AssertSeen absorbs.
        AssertSeen(new(0.5f, 0, 0.5f), 0, 0);
    }

    [Fact]
    public void A_group_fades_its_images_and_nested_groups_except_those_that_ignore_it()
    {
        var group = Place<CanvasGroup>(0, 0, 200, 200);
        group.Alpha = 0.5f;
        Box(-60, 0, 50, 50, Red, group.Object);
        // The alpha of a nested group multiplies with that of its parent: 0.5 × 0.5 leaves a
        // quarter of the red over black.
        Box(0, 0, 50, 50, Red, group.Object).Object.Add<CanvasGroup>().Alpha = 0.5f;
        Box(60, 0, 50, 50, Red, group.Object).Object.Add<CanvasGroup>().IgnoreParents = true;

        Host.Frame();
        AssertSeen(new(0.5f, 0, 0), -60, 0);
        AssertSeen(new(0.25f, 0, 0), 0, 0);
        AssertSeen(Red, 60, 0);
    }

    [Fact]
    public void Adjacent_images_have_no_seam()
    {
        // With a width of 10.3, most edges fall between pixels, where two smoothed edges side by
        // side would let the background shine through.
        for (var i = 0; i < 9; i++) Box(-100 + 10.3f * i, 0, 10.3f, 50, Red);
        Host.Frame();
        // The row of boxes spans -105.15 to -12.45. The range from -100 up to but excluding -20
        // stays clear of its outer edges, which may be smoothed.
        var inside = ColorsOfMiddleRow()[(270 - 100)..(270 - 20)];
        Assert.All(inside, static color => Assert.Equal(SKColors.Red, color));
    }

    [Theory]
    [InlineData(10.5f, 15, false)]
    [InlineData(11.5f, 15, false)]
    [InlineData(10.2f, 14.6f, true)]
    [InlineData(10.7f, 14.6f, true)]
    public void The_drawn_size_does_not_depend_on_the_position(float x, float side, bool keepsShape)
    {
        var image = Box(x, 0, side, side, Color.White);
        image.Sprite = RedSprite(100);
        image.PreserveAspect = keepsShape;

        Host.Frame();
        // The number of red pixels in one row is the drawn width. A side of 14.6 has to give 15 at
        // both positions.
        Assert.Equal(15, ColorsOfMiddleRow().Count(static color => color == SKColors.Red));
    }

    [Fact]
    public void The_override_sprite_takes_precedence_without_replacing_the_sprite()
    {
        var red = RedSprite(10);
        var image = Box(0, 0, 50, 50, Color.White);
        image.Sprite = red;
        image.OverrideSprite = Sprite.Path(20, 30, "M0 0H20V30H0Z", Blue);
        Host.Frame();
        AssertSeen(Blue, 0, 0);
        Assert.Same(red, image.Sprite);

        // Without the override, the red sprite has to appear again although nobody assigns it
        // anew.
        image.OverrideSprite = null;
        Host.Frame();
        AssertSeen(Red, 0, 0);
    }

    [Fact]
    public void The_native_size_is_that_of_the_override_sprite()
    {
        var image = Box(0, 0, 50, 50, Color.White);
        image.Sprite = RedSprite(10);
        image.OverrideSprite = Sprite.Path(20, 30, "M0 0H20V30H0Z", Blue);

        image.SetNativeSize();
        Assert.Equal(new(20, 30), image.Rectangle.Size);
    }

    [Fact]
    public void An_image_with_a_destroyed_sprite_is_drawn_as_a_plain_rectangle()
    {
        var image = Box(0, 0, 50, 50, Red);
        image.Sprite = Sprite.Path(10, 10, "M0 0H5V10H0Z", Color.White);
        Host.Frame();

        // The sprite fills only the left half of the box, so the point at (20, 0) turns red only
        // when the whole rectangle is drawn in its place.
        image.Sprite.DestroyNow();
        Host.Frame();
        AssertSeen(Red, 20, 0);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData(1, 1.09f, ImageKind.Simple, 0)]
    [InlineData(1, 1.3f, ImageKind.Simple, 2)]
    [InlineData(0, 1, ImageKind.Simple, 2)]
    [InlineData(0.005f, 1, ImageKind.Simple, 2)]   // less than half a pixel at first
    [InlineData(0, 1, ImageKind.Sliced, 2)]
    [InlineData(1, 0, ImageKind.Sliced, 2)]
    public void Scaling_rasterises_at_most_twice_and_not_at_all_for_small_changes(
        float from, float to, ImageKind kind, int mostRasters)
    {
        var image = Box(0, 0, 60, 60, Color.White);
        // Borders of 19 on both sides leave just 2 of the 40 units as the stretchable middle.
        image.Sprite = Sprite.Draw(40, 40, canvas => canvas.Clear(SKColors.Red), new(19, 19, 19, 19));
        image.Kind = kind;
        image.Rectangle.LocalScale = new(from);
        // Any raster for the initial scale is made here and thus not counted.
        Settle();

        var before = RasterPool.CreatedCount;
        for (var i = 0; i <= 60; i++)
        {
            // From 1 to 1.3, the scale grows by 0.005 in each frame. Rasterising for every new
            // scale would make about 60 rasters.
            image.Rectangle.LocalScale = new(from + (to - from) * i / 60);
            Host.Frame();
        }

        Assert.InRange(RasterPool.CreatedCount - before, 0, mostRasters);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData(Effect.Tint)]
    [InlineData(Effect.Threshold)]
    public void An_image_is_sharp_once_it_stops_changing(Effect effect)
    {
        // The position is off the pixel grid by 0.4, so the stripes stay sharp only if the image
        // is aligned with whole pixels.
        var image = Box(0.4f, 0, 40, 40, Color.White);
        image.Material = new(effect);
        // The sprite has narrow stripes. Their colours mix if the stripes do not match the pixels exactly.
        image.Sprite = Sprite.Draw(40, 40, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.Red };
            for (var x = 0; x < 40; x += 2) canvas.DrawRect(x, 0, 1, 40, paint);
        });
        Settle();

        image.Rectangle.LocalScale = new(2);
        Settle();
        // At twice the size, the image is 80 pixels wide and each stripe 2. Aligned, it starts at
        // -40, so -40 and -39 are red and -38 is a gap.
        AssertSeen(Red, -40, 0);
        AssertSeen(Red, -39, 0);
        AssertSeen(Color.Black, -38, 0);
        // A sharp image at rest leaves nothing to do, so the next frame must not draw.
        Assert.False(FrameDraws());
    }

    [Fact]
    public void Large_images_that_stop_together_are_rasterised_over_several_frames()
    {
        const int count = 12;
        const int mostInFrame = 3;

        AddStripedImages(count);
        Settle();

        EnlargeAllImages();
        var total = 0;
        // Each round has to draw and, once the first rasters exist, make at least one more. A
        // stall therefore fails an assertion instead of looping forever.
        while (total < count)
        {
            var before = RasterPool.CreatedCount;
            Assert.True(FrameDraws());

            var made = (int)(RasterPool.CreatedCount - before);
            var fewest = total == 0 ? 0 : 1;   // none are made until the images count as at rest
            Assert.InRange(made, fewest, mostInFrame);
            total += made;
        }

        Settle();
        Assert.False(FrameDraws());
        Assert.Null(Host.FindOldPixels());
    }

    [Fact]
    public void A_capture_is_sharp_even_while_images_await_rasterisation()
    {
        AddStripedImages(12);
        Settle();

        EnlargeAllImages();
        // These are fewer frames than Settle runs, so that the capture comes before the images
        // have been rasterised for their new size.
        Host.Frames(2);
        var early = Drawing.Capture().ToPng();

        // Runs until a frame has nothing left to draw. The picture is then final and serves as the
        // standard for the early one.
        while (FrameDraws()) { }
        Assert.Equal(Drawing.Capture().ToPng(), early);
    }

    [Fact]
    public void An_enlarged_image_is_rasterised_while_moving_even_if_others_are_pending()
    {
        var others = new SceneObject("Others", Canvas);
        AddStripedImages(4, others);
        // Hidden while the scene settles, the others need their pixels only when they are shown,
        // at the same moment as the image is enlarged.
        others.SetActive(false);

        var image = Box(0, 0, 40, 40, Color.White);
        image.Sprite = Sprite.Draw(40, 40, DrawStripes);
        Settle();

        const int scale = 8;
        others.SetActive(true);
        image.Rectangle.LocalScale = new(scale);
        for (var i = 1; i <= 3; i++)
        {
            // Moving by half a unit in every frame keeps the image from counting as at rest.
            image.Rectangle.AnchoredPosition = new(i / 2f, 0);
            Host.Frame();
        }
        // A width of 320 proves that the raster was made for the new scale. One from before the
        // enlargement would be 40 wide.
        Assert.Equal(40 * scale, image.Raster.Current!.Width);
    }

    /// <summary>Makes all images slightly larger, so that they have to be rasterised anew.</summary>
    void EnlargeAllImages() => Canvas.Get<CanvasScaler>()!.ReferenceSize = new(500, 0);

    void AddStripedImages(int count, SceneObject? parent = null)
    {
        for (var i = 0; i < count; i++)
        {
            var image = Box(0, 0, 500, 500, Color.White, parent);
            image.Sprite = Sprite.Draw(500, 500, DrawStripes);
        }
    }

    static void DrawStripes(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = SKColors.Red };
        // The stripes are laid out for a width of 500. A sprite that is 40 wide contains only the
        // first two, at 0 and 20.
        for (var x = 0; x < 500; x += 20) canvas.DrawRect(x, 0, 10, 500, paint);
    }

    static Sprite RedSprite(int side) => Sprite.Draw(side, side, static canvas => canvas.Clear(SKColors.Red));

    [Fact]
    public void Pixels_of_hidden_sprites_are_freed_and_recreated_when_shown()
    {
        Box(0, 0, 50, 50, Color.White).Sprite = RedSprite(50);
        var hidden = Box(60, 0, 50, 50, Color.White);
        hidden.Sprite = RedSprite(50);
        Settle();

        hidden.Object.SetActive(false);
        Host.Frame();
        App.ReleaseUnused();
        Host.Frame();

        var before = RasterPool.CreatedCount;
        hidden.Object.SetActive(true);
        Host.Frame();
        // Exactly one raster shows both halves of the rule: the hidden sprite had lost its pixels,
        // and the visible one had kept them.
        Assert.Equal(1, RasterPool.CreatedCount - before);
        AssertSeen(Red, 0, 0);
        AssertSeen(Red, 60, 0);
    }

    [Fact]
    public void A_faded_out_image_is_rasterised_in_advance_but_not_on_every_window_resize()
    {
        Settle();
        var page = new SceneObject("Page", Canvas);
        var group = page.Add<CanvasGroup>();
        group.Alpha = 0;
        Box(0, 0, 50, 50, Color.White, page).Sprite = RedSprite(50);

        var before = RasterPool.CreatedCount;
        Host.Frame();
        // The raster has to exist after one frame although the alpha is 0, so that a later fade-in
        // need not wait for it.
        Assert.Equal(1, RasterPool.CreatedCount - before);

        // Goes through the widths 500, 510, 520 and 530. One raster for each would bring the count
        // to 5.
        for (var width = 500; width < 540; width += 10)
        {
            Host.Resize(width, 960);
            Host.Frame();
        }
        Assert.Equal(1, RasterPool.CreatedCount - before);

        Host.Resize(540, 960);
        group.Alpha = 1;
        Host.Frame();
        AssertSeen(Red, 0, 0);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    public void A_strip_sprite_looks_like_a_full_width_drawing(float moved)
    {
        // A tint and an alpha below 1 make the comparison cover colour mixing as well as shape.
        var image = Box(0, 0, 150, 300, new(1, 0.5f, 0.5f, 0.8f));
        var strip = Render(Sprite.DrawStrip(300, Paint));
        var whole = Render(Sprite.Draw(150, 300, Paint));
        Assert.Contains(whole, static part => part is > 0 and < 255);   // otherwise, nothing was drawn

        // Compares the pictures byte by byte. A difference of one level is tolerated as rounding.
        var maxDifference = strip.Zip(whole).Max(static pair => Math.Abs(pair.First - pair.Second));
        Assert.InRange(maxDifference, 0, 1);

        // Both sprites take the same path: they settle at the centre and are then moved by the
        // given distance. The position has to be reset because the previous call leaves the image
        // moved.
        byte[] Render(Sprite sprite)
        {
            image.Sprite = sprite;
            image.Rectangle.AnchoredPosition = default;
            Settle();

            image.Rectangle.AnchoredPosition = new(moved, moved);
            Host.Frame();
            using var pixels = Drawing.Capture().Image!.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }

        static void Paint(SKCanvas canvas)
        {
            using var shader = SKShader.CreateLinearGradient(
                default, new(0, 300), [SKColors.White, SKColors.Blue.WithAlpha(50)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, IsDither = true };
            // The rectangle reaches beyond both sides of the 150 units, and the gradient varies
            // only from top to bottom. Only such a drawing, whose columns are alike, can be
            // replaced by a strip.
            canvas.DrawRect(-8, 0, 200, 300, paint);
        }
    }

    [Theory]
    [InlineData(Effect.Tint)]
    [InlineData(Effect.Threshold)]
    public void An_image_whose_texture_has_been_destroyed_still_draws_without_errors(Effect effect)
    {
        Box(0, 0, 50, 50, Red);
        // The captured picture serves as a texture that the test can destroy while a sprite still
        // refers to it.
        var texture = Drawing.Capture();
        var image = Box(0, 0, 50, 50, Color.White);
        image.Material = new(effect);
        image.Sprite = new(texture);
        Host.Frame();

        texture.DestroyNow();
        // Marks the image as changed, so that the next frame has to deal with it again after the
        // texture is gone.
        image.SetMaterialDirty();
        Host.Frame();
        // Only the absence of logged errors is required. What the image looks like is left open.
        Assert.Empty(Logged);
    }
}
