/*
 * Compares pictures drawn by several threads with one drawn by a single thread, and checks that
 * drawing recovers from an exception. The two failure tests differ in whether the window shrinks
 * before or after the failure, and so in whether the failing picture is large enough for parallel
 * drawing. Both call FailToDraw and then AssertNextPictureIsComplete, which has to follow at once
 * because it examines the very next frame.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class BandsTests : DrawingTest
{
    sealed class BrokenMask : Mask
    {
        internal override void Push(SKCanvas canvas, Painter painter) => throw new InvalidOperationException("no mask");
        internal override void Pop(SKCanvas canvas, Painter painter) { }
    }

    /// <summary>Guards against worker threads that start late and skip a band or draw into the next picture.</summary>
    [Fact]
    public void Parallel_drawing_matches_single_threaded_drawing()
    {
        AddOverlappingWords();
        Settle();

        using var expected = new SKBitmap(540, 960, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var canvas = new SKCanvas(expected);   // without a surface, everything is drawn on this thread
        Drawing.Redraw(canvas);

        using var surface = SKSurface.Create(expected.Info);
        using var drawn = surface.PeekPixels();
        for (var i = 0; i < 100; i++)
        {
            surface.Canvas.Clear();
            Drawing.Redraw(surface.Canvas);
            Assert.True(drawn.GetPixelSpan().SequenceEqual(expected.GetPixelSpan()), $"Picture {i} looks different");
        }
    }

    /// <summary>Adds half transparent boxes with a word each. Some are faded as a group, others masked.</summary>
    void AddOverlappingWords()
    {
        for (var i = 0; i < 60; i++)
        {
            // Steps of 8 and 15 are smaller than the boxes, so neighbours overlap and a wrong
            // drawing order shows. The centres run from (-240, -450) to (232, 435), which covers
            // nearly the whole height.
            var box = Box(i * 8 - 240, i * 15 - 450, 90, 60, new(i / 60f, 0.5f, 1 - i / 60f, 0.7f));
            if (i % 10 == 0)
            {
                box.Object.Add<CanvasGroup>().Alpha = 0.6f;
                box.Object.Add<GroupFadeLayer>().Enabled = true;
            }
            if (i % 10 == 5) box.Object.Add<ShapeMask>();
            Place<TextLabel>(20, 0, 90, 40, box.Object).Text = $"Word {i}";
        }
    }

    [Fact]
    public void After_a_failure_the_whole_picture_is_drawn_again()
    {
        Host.Resize(54, 96);
        FailToDraw();
        AssertNextPictureIsComplete();
    }

    [Fact]
    public void After_a_failure_of_parallel_drawing_a_single_thread_can_draw_the_next_picture()
    {
        FailToDraw();
        Host.Resize(54, 96);   // too small for parallel drawing
        AssertNextPictureIsComplete();
    }

    void FailToDraw()
    {
        // The broken mask lies inside a working one, so the exception strikes while the outer mask
        // is still in effect.
        var window = Place<RectMask>(0, 0, 40, 40);
        var mask = Place<BrokenMask>(0, 0, 80, 80, window.Object);
        Box(0, 0, 80, 80, Red, mask.Object);

        Host.Frame();
        Assert.Contains("no mask", Assert.Single(Logged).Text);
        window.Object.Destroy();
    }

    void AssertNextPictureIsComplete()
    {
        Box(0, 0, 80, 80, Green);
        Host.Frame();
        // Only one box is new, yet the first redrawn part has to span the window.
        Assert.Equal(new(0, 0, 54, 96), Drawing.RedrawnParts[0]);
        Assert.Null(Host.FindOldPixels());
    }
}
