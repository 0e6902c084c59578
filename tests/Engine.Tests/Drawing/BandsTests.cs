using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class BandsTests : DrawingTest
{
    /// <summary>A thread that comes late must neither leave out a band nor spoil the next picture.</summary>
    [Fact]
    public void What_many_threads_draw_together_looks_as_if_one_had()
    {
        for (var i = 0; i < 60; i++)
        {
            var box = Box(i * 8 - 240, i * 15 - 450, 90, 60, new(i / 60f, 0.5f, 1 - i / 60f, 0.7f));
            if (i % 10 == 0) (box.Object.Add<CanvasGroup>().Alpha, box.Object.Add<FadesAsOne>().Enabled) = (0.6f, true);
            if (i % 10 == 5) box.Object.Add<ShapeMask>();
            Place<TextLabel>(20, 0, 90, 40, box.Object).Text = $"Word {i}";
        }
        Settle();
        using var alone = new SKBitmap(540, 960, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var canvas = new SKCanvas(alone);   // belongs to no surface, which others could share
        Drawing.Repeat(canvas);
        for (var i = 0; i < 100; i++)
        {
            using var together = Drawing.Capture().Image!.PeekPixels();
            Assert.True(together.GetPixelSpan().SequenceEqual(alone.GetPixelSpan()), $"Picture {i} looks different");
        }
    }
}
