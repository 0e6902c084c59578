/*
 * Checks that SharedWork runs each item once, nested or not, that it passes on an exception, and
 * that it spreads items over idle threads. The last test compares a picture drawn by
 * PixelMemory.Draw with the same picture drawn on one surface. Do is treated as blocking: the
 * counts are read as soon as it returns.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class SharedWorkTests
{
    [Fact]
    public void Each_item_runs_exactly_once_even_with_nested_work()
    {
        var work = new SharedWork();
        // The rounds reuse one outer instance, so a leftover from an earlier round would show up
        // as a wrong count, and a rare race gets 200 chances to appear.
        for (var round = 0; round < 200; round++)
        {
            var runs = new int[12, 9];
            work.Do(12, outer => new SharedWork().Do(9, inner => Interlocked.Increment(ref runs[outer, inner])));
            Assert.All(runs.Cast<int>(), static count => Assert.Equal(1, count));
        }
    }

    [Fact]
    public void An_exception_is_rethrown_after_all_other_items_have_run()
    {
        var work = new SharedWork();
        var runs = 0;
        var thrown = Assert.Throws<InvalidOperationException>(() => work.Do(20, item =>
        {
            // Item 3 throws before it is counted, so 19 of the 20 items reach the counter.
            if (item == 3) throw new InvalidOperationException("no item");
            Interlocked.Increment(ref runs);
        }));
        Assert.Equal("no item", thrown.Message);
        Assert.Equal(19, runs);

        // The same instance must still run all 20 items after a failure.
        runs = 0;
        work.Do(20, _ => Interlocked.Increment(ref runs));
        Assert.Equal(20, runs);
    }

    [Fact]
    public async Task Idle_threads_help_while_others_are_busy()
    {
        // With 8 processors there are 7 helpers, 3 busy threads and 5 free ones. With 2
        // processors, 1 helper and 2 busy threads would leave 0, which is raised to 1.
        var helpers = Math.Min(Environment.ProcessorCount - 1, 7);
        var busy = Math.Min(3, helpers + 1);

        // The minimum number of free threads: helpers may take all blocking items, leaving none to the thread that
        // added them.
        var free = Math.Max(helpers + 1 - busy, 1);

        // Keep some threads busy until the end of the test.
        using var begun = new CountdownEvent(busy);
        using var mayEnd = new ManualResetEventSlim();
        var others = Task.Run(() => new SharedWork().Do(busy, _ =>
        {
            begun.Signal();
            mayEnd.Wait();
        }));
        // Without this wait, the second batch could start before the blocking items have occupied
        // their threads.
        begun.Wait();

        // Each item waits until as many threads take part as are free.
        var threads = new ConcurrentDictionary<int, bool>();
        var patience = Stopwatch.StartNew();
        new SharedWork().Do(100, _ =>
        {
            threads[Environment.CurrentManagedThreadId] = true;
            // The time limit is shared by the 100 items, so too few threads lead to a failed
            // assertion instead of a hang.
            SpinWait.SpinUntil(() => threads.Count >= free || patience.ElapsedMilliseconds > 1000);
        });

        // The blocking items return only after this, so awaiting them first would never finish.
        mayEnd.Set();
        await others;
        Assert.InRange(threads.Count, free, helpers + 1);
    }

    /// <summary>
    /// The picture is drawn in parts. Nothing may be missing, shifted or drawn twice where they meet.
    /// </summary>
    [Fact]
    public void Drawing_a_large_picture_in_parallel_matches_a_single_thread()
    {
        var info = new SKImageInfo(700, 900, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        Draw(surface.Canvas);
        using var expected = surface.PeekPixels();

        using var image = PixelMemory.Draw(info, Draw);
        using var actual = image.PeekPixels();

        var expectedBytes = expected.GetPixelSpan();
        var actualBytes = actual.GetPixelSpan();
        var maxDifference = 0;
        for (var i = 0; i < expectedBytes.Length; i++)
        {
            maxDifference = Math.Max(maxDifference, Math.Abs(expectedBytes[i] - actualBytes[i]));
        }
        Assert.InRange(maxDifference, 0, 2);

        static void Draw(SKCanvas canvas)
        {
            using var light = SKShader.CreateLinearGradient(
                new(0, 0), new(0, 900), [SKColors.Teal, SKColors.Gold], SKShaderTileMode.Clamp);
            using var ground = new SKPaint { Shader = light, IsDither = true };
            canvas.DrawRect(0, 0, 700, 900, ground);

            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 20);
            using var soft = new SKPaint { Color = SKColors.Navy.WithAlpha(90), MaskFilter = blur };
            canvas.DrawRoundRect(80, 90, 500, 700, 60, 60, soft);

            using var plain = new SKPaint { Color = SKColors.White };
            // The squares step down the diagonal to y = 885, so a shift at nearly any height moves
            // a hard edge.
            for (var i = 0; i < 20; i++) canvas.DrawRect(30 * i, 45 * i, 60, 30, plain);
        }
    }
}
