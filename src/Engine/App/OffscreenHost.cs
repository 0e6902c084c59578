using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Runs frames on a bitmap, with a clock that the caller moves: the gallery and the tests live in it.</summary>
public sealed class OffscreenHost : IDisposable
{
    public const double FrameSeconds = 1.0 / 60;

    readonly SynchronizationContext? before = SynchronizationContext.Current;
    readonly FrameLoop loop;
    SKSurface surface;

    /// <summary>Starts with empty static state and an empty scene.</summary>
    public OffscreenHost(int width = 540, int height = 960, DateTimeOffset? start = null)
    {
        Statics.Reset();
        Clock = new(start ?? new(2026, 6, 1, 9, 0, 0, TimeSpan.Zero));
        surface = CreateSurface(width, height);
        Screen.Resize(width, height, 160);
        loop = new(Clock)
        {
            Input = InputFeed.Dispatch,
            Layout = Layout.UpdateCanvases,
            Draw = wanted => Drawing.Draw(surface.Canvas, wanted),
        };
    }

    public ManualClock Clock { get; }

    public void Frame(double seconds = FrameSeconds)
    {
        Clock.Advance(seconds);
        loop.Step(seconds);
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Frame();
    }

    /// <summary>Runs whole frames until this time has passed.</summary>
    public void Run(double seconds) => Frames((int)Math.Ceiling(seconds / FrameSeconds - 1e-6));

    public void Resize(int width, int height)
    {
        surface.Dispose();
        surface = CreateSurface(width, height);
        Screen.Resize(width, height, 160);
    }

    public void SavePicture(string path)
    {
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        Statics.Reset();
        surface.Dispose();
        SynchronizationContext.SetSynchronizationContext(before);
    }

    static SKSurface CreateSurface(int width, int height) => SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
}
