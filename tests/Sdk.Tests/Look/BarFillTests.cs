/*
 * Draws a full progress bar and then a coral letter, and looks for a pixel of exactly that coral
 * in the captured picture; a colour carried over from the bar to the text would leave none.
 */
using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class BarFillTests
{
    [Fact]
    public void The_gold_of_a_progress_bar_does_not_colour_the_text_drawn_after_it()
    {
        using var host = new OffscreenHost();
        SceneObject.Create("Camera").Add<Camera>();
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.With(
            Look.Progress("").Size(400, 60).Pin(Align.Top).Get(out Slider bar),
            Look.Title("H", 200).Tinted(Look.Coral).Pin(Align.Center));
        bar.Value = 1;
        host.Frames(3);

        using var picture = SKBitmap.Decode(Drawing.Capture().ToPng());
        Assert.Contains(Look.Coral.ToSkia(), picture.Pixels);
    }
}
