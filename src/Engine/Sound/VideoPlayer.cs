using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Stands in for a player of video files: it decodes nothing and shows the file's name for as long as a short video would last.
/// </summary>
public sealed class VideoPlayer : Component
{
    const float Seconds = 15;
    const int FrameWidth = 540, FrameHeight = 960;

    public string? Path;
    public bool Muted;

    int askedIn = -1;
    double position, followed;

    /// <summary>The picture to show; the last one stays.</summary>
    public Texture? Frame { get; private set; }
    public float Length => IsPrepared ? Seconds : 0;
    public bool IsPrepared { get; private set; }

    public bool IsPlaying
    {
        get
        {
            Follow();
            return IsPrepared && position < Seconds;
        }
    }

    /// <summary>Seconds from the start.</summary>
    public float Time
    {
        get
        {
            Follow();
            return (float)position;
        }
        set => (position, followed) = (Math.Clamp(value, 0, Seconds), Engine.Time.RealExact);
    }

    /// <summary>Gets the video ready; it plays by itself one frame later.</summary>
    public void Prepare() => askedIn = Engine.Time.Frame;

    protected internal override void OnFrame()
    {
        if (askedIn < 0 || askedIn == Engine.Time.Frame) return;
        askedIn = -1;
        Frame = Draw(System.IO.Path.GetFileNameWithoutExtension(Path ?? ""));
        IsPrepared = true;
        Time = 0;
    }

    protected internal override void OnDisabled() => (IsPrepared, askedIn) = (false, -1);

    protected internal override void OnAppPause(bool paused)
    {
        if (paused) MoveOn();
        else followed = Engine.Time.RealExact;
    }

    void Follow()
    {
        if (!App.IsPaused) MoveOn();
    }

    void MoveOn()
    {
        var now = Engine.Time.RealExact;
        if (IsPrepared) position = Math.Min(position + now - followed, Seconds);
        followed = now;
    }

    static Texture Draw(string name) => Sprite.Draw(FrameWidth, FrameHeight, canvas =>
    {
        canvas.Clear(new(0x20, 0x2A, 0x2E));
        using var font = new SKFont(Font.Default.Pen.Typeface, 40);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        font.Size = Math.Min(font.Size, font.Size * FrameWidth * 0.9f / Math.Max(font.MeasureText(name), 1));
        canvas.DrawText(name, FrameWidth / 2f, FrameHeight / 2f, SKTextAlign.Center, font, paint);
    }).Texture;
}
