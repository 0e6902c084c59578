using System.Globalization;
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

    [Fact]
    public void Damaged_images_decode_to_null()
    {
        foreach (var format in (SKEncodedImageFormat[])[SKEncodedImageFormat.Png, SKEncodedImageFormat.Jpeg])
        {
            var whole = Encode(64, 64, format);
            Assert.Equal(64, Texture.Decode(whole)!.Width);
            Assert.Null(Texture.Decode(whole.AsSpan(0, whole.Length / 2)));
        }
        Assert.Null(Texture.Decode([]));
        Assert.Null(Texture.Decode("<html>"u8));
    }

    [Theory]
    [InlineData(0, 0, 2, 3, 2, 3)]
    [InlineData(0, 0, 0, 3, 0, 3)]
    [InlineData(538, 958, 10, 10, 2, 2)]
    [InlineData(-5, 0, 8, 4, 3, 4)]
    [InlineData(600, 0, 5, 5, 0, 5)]
    public void A_capture_is_clipped_to_the_viewport(
        int x, int y, int width, int height, int expectedWidth, int expectedHeight)
    {
        var part = Drawing.Capture(x, y, width, height);
        Assert.Equal((expectedWidth, expectedHeight), (part.Width, part.Height));
        Assert.Equal(expectedWidth * expectedHeight == 0, part.ToPng().Length == 0);
    }

    [Fact]
    public void Capture_coordinates_start_at_the_lower_left()
    {
        Box(-260, -470, 20, 20, Red);
        Host.Frame();
        using var pixels = Drawing.Capture(5, 5, 20, 20).Image!.PeekPixels();
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(0, 19));
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(14, 5));
        Assert.NotEqual(SKColors.Red, pixels.GetPixelColor(14, 4));
        Assert.NotEqual(SKColors.Red, pixels.GetPixelColor(15, 5));
    }

    /// <summary>
    /// Each character of <paramref name="rows"/> stands for a row of pixels: transparent, half transparent, blue or
    /// white. <paramref name="stripes"/> lists the colour and height of each stripe.
    /// </summary>
    [Theory]
    [InlineData("w", "w1")]
    [InlineData(".hbwwwwbh.", "b0.7 w0.4")]
    [InlineData(".wwww", "")]
    [InlineData("bw.wb", "")]
    [InlineData("....", "")]
    public void Detects_textures_that_consist_of_stripes(string rows, string stripes)
    {
        using var bitmap = new SKBitmap(2, rows.Length);
        bitmap.Pixels = [.. rows.SelectMany(static row => Enumerable.Repeat(ColorOf(row), 2))];
        Assert.Equal(stripes, FindStripes());

        bitmap.SetPixel(1, rows.Length / 2, SKColors.Red);
        Assert.Empty(FindStripes());

        static SKColor ColorOf(char row) => row switch
        {
            '.' => SKColors.Transparent,
            'h' => SKColors.Blue.WithAlpha(128),
            'b' => SKColors.Blue,
            _ => SKColors.White,
        };

        string FindStripes() => string.Join(' ', Stripe.Find(SKImage.FromBitmap(bitmap)).Select(Describe));

        static string Describe(Stripe stripe)
        {
            var color = stripe.Color == Color.White ? "w" : "b";
            return color + stripe.Height.ToString("0.#", CultureInfo.InvariantCulture);
        }
    }
}
