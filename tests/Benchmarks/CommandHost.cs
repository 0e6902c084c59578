using SkiaSharp;

namespace Zorvane.Benchmarks;

/// <summary>
/// Runs frames whose drawing commands are recorded, not painted, as for a graphics card. The recorder itself takes 104 bytes a frame.
/// </summary>
sealed class CommandHost : AppHost, IDisposable
{
    const int Width = 1080, Height = 1920;
    const double FrameSeconds = 1.0 / 60;

    readonly SKPictureRecorder recorder = new();
    readonly ManualClock clock;

    public CommandHost() : this(new(DateTimeOffset.UnixEpoch)) { }

    CommandHost(ManualClock clock) : base(clock)
    {
        this.clock = clock;
        Screen.Resize(Width, Height, 320);
    }

    public void Frame()
    {
        clock.Advance(FrameSeconds);
        WebRequest.AwaitAnswers();
        Step(FrameSeconds);
    }

    public void Dispose()
    {
        Statics.Reset();
        recorder.Dispose();
    }

    protected override void Draw(bool wanted)
    {
        Drawing.Draw(recorder.BeginRecording(SKRect.Create(Width, Height)), wanted);
        recorder.EndRecording().Dispose();
    }

    protected override double WaitForLastFrame() => 0;
    protected internal override string Clipboard { get; set; } = "";
    protected internal override void SetWindowSize(int width, int height) { }
    protected internal override Task<bool> Ask(string title, string text, string yes, string? no) => Task.FromResult(true);
}
