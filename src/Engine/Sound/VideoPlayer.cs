using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Plays animated WebP and GIF files, without sound. Playback follows real time, except while the application is
/// paused.
/// </summary>
public sealed class VideoPlayer : Component
{
    const int MaxSide = 4096;

    public string? Path;

    SKCodec? codec;
    SKBitmap? pixels;
    /// <summary>The end time of each frame, in seconds from the start.</summary>
    double[] frameEnds = [];

    /// <summary>
    /// The game's frame in which <see cref="Prepare"/> was called, or -1 if the video is not to be started.
    /// </summary>
    int requestedInFrame = -1;
    /// <summary>The video's frame that <see cref="pixels"/> contains, or -1 if there is none.</summary>
    int shownFrame = -1;
    /// <summary>The value of <see cref="Engine.Time.RealUnpaused"/> at which the video started.</summary>
    double startTime;

    /// <summary>The current frame. When the video has ended, this is its last frame.</summary>
    public Texture? Frame { get; private set; }
    public float Length => frameEnds.Length == 0 ? 0 : (float)frameEnds[^1];
    public bool IsPrepared => codec is not null;

    public bool IsPlaying => IsPrepared && Time < Length;

    /// <summary>The playback position in seconds.</summary>
    public float Time
    {
        get => IsPrepared ? Math.Min((float)(Engine.Time.RealUnpaused - startTime), Length) : 0;
        set => startTime = Engine.Time.RealUnpaused - Math.Clamp(value, 0, Length);
    }

    /// <summary>Returns whether the file exists and can be played.</summary>
    public static bool CanPlay(string path)
    {
        using var codec = Open(path);
        return codec is not null;
    }

    /// <summary>Prepares the video. If it can be played, it starts automatically one frame later.</summary>
    public void Prepare() => requestedInFrame = Engine.Time.Frame;

    protected internal override void OnFrame()
    {
        var mustBegin = requestedInFrame >= 0 && requestedInFrame != Engine.Time.Frame;
        if (mustBegin) Begin();
        if (IsPrepared) Show(FindCurrentFrame());
    }

    protected internal override void OnDisabled() => End();
    protected internal override void OnDestroyed() => Frame?.Destroy();

    void Begin()
    {
        End();
        codec = Path is null ? null : Open(Path);
        if (codec is null)
        {
            Log.Error($"'{Path}' is not a playable video");
            return;
        }

        pixels = new(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        frameEnds = GetFrameEnds(codec.FrameInfo);
        Time = 0;
    }

    static double[] GetFrameEnds(SKCodecFrameInfo[] frames)
    {
        var ends = new double[frames.Length];
        var end = 0.0;
        for (var i = 0; i < frames.Length; i++)
        {
            end += frames[i].Duration / 1000.0;
            ends[i] = end;
        }
        return ends;
    }

    void End()
    {
        codec?.Dispose();
        pixels?.Dispose();
        codec = null;
        pixels = null;
        requestedInFrame = -1;
        shownFrame = -1;
    }

    /// <summary>Returns the frame at the current position. After the end, this is the last one.</summary>
    int FindCurrentFrame()
    {
        var position = Time;
        var frame = 0;
        while (frame < frameEnds.Length - 1 && position >= frameEnds[frame]) frame++;
        return frame;
    }

    void Show(int frame)
    {
        if (frame == shownFrame) return;

        // If the bitmap still contains the previous frame, decoding from there is faster than starting again from the
        // last key frame.
        var isNext = shownFrame >= 0 && frame == shownFrame + 1;
        var canContinue = isNext && codec!.FrameInfo[frame].RequiredFrame <= shownFrame;
        var options = canContinue ? new SKCodecOptions(frame, shownFrame) : new SKCodecOptions(frame);
        var result = codec!.GetPixels(pixels!.Info, pixels.GetPixels(), options);
        shownFrame = frame;
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return;

        var previous = Frame;
        Frame = new(SKImage.FromBitmap(pixels));
        previous?.Destroy();
    }

    static SKCodec? Open(string path)
    {
        if (!File.Exists(path)) return null;

        // Do not create the codec directly from a path. If the file cannot be decoded, its stream could be freed twice,
        // the second time while another thread already uses the same memory.
        using var file = SKData.Create(path);
        if (file is null) return null;

        using var copy = SKData.CreateCopy(file.Span);   // the file may be replaced during playback
        var codec = SKCodec.Create(copy);
        if (codec is { FrameCount: > 1, Info: { Width: <= MaxSide, Height: <= MaxSide } }) return codec;

        codec?.Dispose();
        return null;
    }
}
