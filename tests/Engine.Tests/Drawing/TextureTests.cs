/*
 * Tests how textures are decoded from image files, captured from the viewport and searched for
 * horizontal stripes. Encode makes image files in memory for the decoding tests, and Rows turns a
 * string into a texture with one character per row. The capture tests read pixels back, because
 * the origin of a capture is at the bottom while its rows count from the top.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class TextureTests : DrawingTest
{
    static byte[] Encode(int width, int height, SKEncodedImageFormat format)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Red);
        using var data = bitmap.Encode(format, 90);
        return data.ToArray();
    }

    [Theory]
    [InlineData(SKEncodedImageFormat.Png)]
    [InlineData(SKEncodedImageFormat.Jpeg)]
    public void Only_complete_images_are_decoded(SKEncodedImageFormat format)
    {
        var whole = Encode(64, 64, format);
        Assert.Equal(64, Texture.Decode(whole)!.Width);
        // Half of the file still has a valid header, so a decoder that checks only the header
        // would accept it.
        Assert.Null(Texture.Decode(whole.AsSpan(0, whole.Length / 2)));
    }

    [Fact]
    public void Data_that_is_no_image_decodes_to_null()
    {
        Assert.Null(Texture.Decode([]));
        Assert.Null(Texture.Decode("<html>"u8));
    }

    [Fact]
    public void An_image_with_a_colour_profile_keeps_its_colours()
    {
        SKColor sail = new(217, 70, 61);
        using var wideGamut = SKColorSpace.CreateRgb(SKColorSpaceTransferFn.Srgb, SKColorSpaceXyz.DisplayP3);
        using var surface = SKSurface.Create(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul, wideGamut));
        // The colour is given in sRGB and converted to the wide gamut when stored, so the red
        // value in the file differs from 217. Decoding has to convert it back using the profile.
        surface.Canvas.Clear(sail);
        using var image = surface.Snapshot();
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);

        using var pixels = Texture.Decode(file.Span)!.Image!.PeekPixels();
        Assert.Equal(sail.Red, pixels.GetPixelColor(0, 0).Red);
    }

    /// <summary>
    /// The expected size is what remains inside the viewport: from x = 538 only 540 - 538 = 2
    /// columns are left, and a width of 8 from x = -5 ends at 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 3, 2, 3)]
    [InlineData(0, 0, 0, 3, 0, 3)]
    [InlineData(538, 958, 10, 10, 2, 2)]   // in the upper right corner
    [InlineData(-5, 0, 8, 4, 3, 4)]
    [InlineData(600, 0, 5, 5, 0, 5)]       // outside
    public void A_capture_is_clipped_to_the_viewport_of_540_by_960_pixels(
        int x, int y, int width, int height, int expectedWidth, int expectedHeight)
    {
        var part = Drawing.Capture(x, y, width, height);
        Assert.Equal((expectedWidth, expectedHeight), (part.Width, part.Height));
    }

    [Fact]
    public void Only_an_empty_capture_has_no_PNG_data()
    {
        Assert.NotEmpty(Drawing.Capture(0, 0, 2, 3).ToPng());
        Assert.Empty(Drawing.Capture(0, 0, 0, 3).ToPng());
        Assert.Empty(Drawing.Capture(600, 0, 5, 5).ToPng());
    }

    [Fact]
    public void Capture_coordinates_start_at_the_lower_left()
    {
        Box(-260, -470, 20, 20, Red);   // fills the lower left corner of the viewport
        Host.Frame();

        // The capture shows 15 × 15 pixels of the box. Its rows are counted from the top.
        using var pixels = Drawing.Capture(5, 5, 20, 20).Image!.PeekPixels();
        // The box covers columns 0 to 14 and the lowest 15 rows, 5 to 19. The four samples are its
        // lower left pixel, its upper right pixel, and the neighbours just above and to the right
        // of that one.
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(0, 19));
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(14, 5));
        Assert.NotEqual(SKColors.Red, pixels.GetPixelColor(14, 4));
        Assert.NotEqual(SKColors.Red, pixels.GetPixelColor(15, 5));
    }

    /// <summary>
    /// Creates a texture from characters that stand for its rows: transparent, half transparent, blue or white.
    /// </summary>
    static Texture Rows(string rows) => TextureOfRows(rows.Select(static row => row switch
    {
        '.' => SKColors.Transparent,
        'h' => SKColors.Blue.WithAlpha(128),
        'b' => SKColors.Blue,
        _ => SKColors.White,
    }));

    [Fact]
    public void Detects_the_stripes_of_a_texture()
    {
        var stripes = Rows(".hbwwwwbh.").Stripes;
        // Stripes are nested and listed from the outside in. Blue spans the white rows too: 0.5 +
        // 1 + 4 + 1 + 0.5 = 7 of 10 rows, while white takes 4 of 10.
        Assert.Equal([Blue, Color.White], stripes.Select(static stripe => stripe.Color));
        Assert.Equal(0.7f, stripes[0].Height, 0.01f);   // a half transparent row counts as half a row
        Assert.Equal(0.4f, stripes[1].Height, 0.01f);
    }

    [Fact]
    public void A_texture_of_one_colour_is_a_single_stripe() =>
        Assert.Equal([new Stripe(1, Color.White)], Rows("w").Stripes);

    [Theory]
    [InlineData(".wwww")]   // not symmetric
    [InlineData("bw.wb")]   // has a gap
    [InlineData("....")]
    public void Other_textures_have_no_stripes(string rows) => Assert.Empty(Rows(rows).Stripes);

    [Fact]
    public void A_texture_with_a_single_different_pixel_has_no_stripes()
    {
        using var bitmap = SKBitmap.FromImage(Rows(".hbwwwwbh.").Image);
        // Row 5 is in the white stripe, and the pixel is not in the first column, so looking at
        // one column only would miss it.
        bitmap.SetPixel(1, 5, SKColors.Red);
        Assert.Empty(Stripe.Find(SKImage.FromBitmap(bitmap)));
    }
}
