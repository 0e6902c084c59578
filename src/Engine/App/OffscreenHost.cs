using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Runs the application without a window, with a manual clock and a fixed random seed, for the gallery and the tests.
/// </summary>
public class OffscreenHost : AppHost, IDisposable
{
    public const double FrameSeconds = 1.0 / 60;

    const float Dpi = 160;

    /// <summary>The width and height of the canvas that discards all drawing. Larger than any frame.</summary>
    const int DiscardingCanvasSide = 8192;

    readonly SynchronizationContext? previousContext = SynchronizationContext.Current;
    readonly SKCanvas? discardingCanvas;

    SKSurface surface;
    bool isClosed;

    /// <summary>
    /// Resets static state and starts with an empty scene. If <paramref name="paintsPixels"/> is false, the drawing
    /// code still runs, but its output is discarded.
    /// </summary>
    public OffscreenHost(int width = 540, int height = 960, DateTimeOffset? start = null, bool paintsPixels = true)
        : base(StartClock(start, out var clock))
    {
        if (!paintsPixels) discardingCanvas = new SKNoDrawCanvas(DiscardingCanvasSide, DiscardingCanvasSide);
        Clock = clock;
        surface = CreateSurface(width, height);
        Screen.Resize(width, height, Dpi);
        GlobalRandom.Seed(1);
    }

    public ManualClock Clock { get; }

    /// <summary>Advances the clock. Also runs a frame, unless the application is paused or has quit.</summary>
    public void Frame(double seconds = FrameSeconds)
    {
        Clock.Advance(seconds);
        if (isClosed) return;

        WebRequest.WaitForResponses();   // servers run in real time, unlike this clock
        DiskQueue.WaitForFlush();
        Step(seconds);
        if (!IsQuitRequested) return;

        isClosed = true;
        Close();
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Frame();
    }

    /// <summary>Runs as many frames as it takes for this much time to pass.</summary>
    public void Run(double seconds) => Frames((int)Math.Ceiling(seconds / FrameSeconds - 1e-6));

    public void Resize(int width, int height)
    {
        surface.Dispose();
        surface = CreateSurface(width, height);
        Screen.Resize(width, height, Dpi);
        Drawing.RequestFullRedraw();
    }

    /// <summary>Saves a PNG file without an alpha channel, which app stores do not accept in screenshots.</summary>
    public void SavePicture(string path)
    {
        if (discardingCanvas is not null) throw new InvalidOperationException("This host does not render images");

        using var pixels = surface.PeekPixels();
        using var opaquePixels = pixels.WithAlphaType(SKAlphaType.Opaque);
        using var image = SKImage.FromPixels(opaquePixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>
    /// Redraws the last frame from scratch and compares it with the current pixels. Normally only changes are drawn, so
    /// a graphic that fails to report a change leaves stale pixels behind.
    /// </summary>
    /// <param name="rounding">The tolerated difference per colour channel.</param>
    /// <returns>The bounds and number of stale pixels and the largest difference, or null if there are none.</returns>
    public (SKRectI Area, int Count, int MaxDifference)? FindOldPixels(int rounding = 0)
    {
        var bounds = surface.Canvas.DeviceClipBounds;
        using var redrawn = CreateSurface(bounds.Width, bounds.Height);
        Drawing.Redraw(redrawn.Canvas);

        using var expected = redrawn.PeekPixels();
        using var actual = surface.PeekPixels();
        var expectedBytes = expected.GetPixelSpan();
        var actualBytes = actual.GetPixelSpan();
        if (expectedBytes.SequenceEqual(actualBytes)) return null;

        var area = SKRectI.Empty;
        var count = 0;
        var maxDifference = 0;
        var pixelLength = expected.BytesPerPixel;
        for (var i = 0; i < expectedBytes.Length; i += pixelLength)
        {
            var difference = CompareChannels(expectedBytes.Slice(i, pixelLength), actualBytes.Slice(i, pixelLength));
            if (difference <= rounding) continue;

            var x = i % expected.RowBytes / pixelLength;
            var y = i / expected.RowBytes;
            var pixel = SKRectI.Create(x, y, 1, 1);
            area = count == 0 ? pixel : SKRectI.Union(area, pixel);
            count++;
            maxDifference = Math.Max(maxDifference, difference);
        }
        return count == 0 ? null : (area, count, maxDifference);
    }

    public virtual void Dispose()
    {
        Statics.Reset();
        surface.Dispose();
        discardingCanvas?.Dispose();
        SynchronizationContext.SetSynchronizationContext(previousContext);
    }

    protected override void Draw() => Drawing.Draw(discardingCanvas ?? surface.Canvas);

    protected override double WaitForLastFrame()
    {
        Clock.Advance(FrameSeconds);
        return FrameSeconds;
    }

    protected internal override string Clipboard { get; set; } = "";

    protected internal override void SetWindowSize(int width, int height) => Resize(width, height);

    static ManualClock StartClock(DateTimeOffset? start, out ManualClock clock)
    {
        Statics.Reset();
        clock = new(start ?? new(2026, 6, 1, 9, 0, 0, TimeSpan.Zero));
        return clock;
    }

    static SKSurface CreateSurface(int width, int height) =>
        SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    /// <summary>Returns the largest difference between the colour channels of two pixels.</summary>
    static int CompareChannels(ReadOnlySpan<byte> pixel, ReadOnlySpan<byte> other)
    {
        var difference = 0;
        for (var i = 0; i < pixel.Length; i++) difference = Math.Max(difference, Math.Abs(pixel[i] - other[i]));
        return difference;
    }
}
