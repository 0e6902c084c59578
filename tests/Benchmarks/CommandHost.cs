using SkiaSharp;

namespace Zorvane.Benchmarks;

/// <summary>
/// Runs frames whose drawing commands are recorded, not painted, as for a graphics card. The recorder itself takes 104 bytes a frame.
/// </summary>
sealed class CommandHost() : OffscreenHost(Width, Height, pictures: false)
{
    const int Width = 1080, Height = 1920;

    readonly SKPictureRecorder recorder = new();

    public override void Dispose()
    {
        base.Dispose();
        recorder.Dispose();
    }

    protected override void Draw()
    {
        Drawing.Draw(recorder.BeginRecording(SKRect.Create(Width, Height)));
        recorder.EndRecording().Dispose();
    }
}
