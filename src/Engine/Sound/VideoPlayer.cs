using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Plays animated WebP and GIF files, without sound. Playback follows real time, except while the application is
/// paused.
/// </summary>
public sealed class VideoPlayer : Component
{
    /// <summary>The maximum width and height of a video, in pixels.</summary>
    const int MaxSide = 4096;

    public string? Path;

    SKCodec? codec;
    SKBitmap? pixels;
    /// <summary>The end time of each frame, in seconds from the start.</summary>
    double[] frameEnds = [];

    /// <summary>The value of <see cref="Engine.Time.Frame"/> at which to start the video, or null.</summary>
    int? startFrame;
    /// <summary>The value of <see cref="Engine.Time.RealUnpaused"/> at which playback was at position 0.</summary>
    double startTime;
    /// <summary>The index of the video frame that <see cref="pixels"/> contains, or -1.</summary>
    int decodedIndex = -1;

    /// <summary>The current frame. When the video has ended, this is its last frame.</summary>
    public Texture? Frame { get; private set; }
    /// <summary>The length in seconds.</summary>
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
    public void Prepare() => startFrame = Engine.Time.Frame + 1;

    protected internal override void OnFrame()
    {
        if (Engine.Time.Frame >= startFrame) Start();
        if (IsPrepared) ShowFrame(FindCurrentIndex());
    }

    protected internal override void OnDisabled() => Unload();
    protected internal override void OnDestroyed() => Frame?.Destroy();

    void Start()
    {
        Unload();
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

    void Unload()
    {
        codec?.Dispose();
        pixels?.Dispose();
        codec = null;
        pixels = null;
        startFrame = null;
        decodedIndex = -1;
    }

    /// <summary>Returns the index of the frame at the current position. After the end, this is the last one.</summary>
    int FindCurrentIndex()
    {
        var position = Time;
        var index = 0;
        while (index < frameEnds.Length - 1 && position >= frameEnds[index]) index++;
        return index;
    }

    void ShowFrame(int index)
    {
        if (index == decodedIndex) return;

        var options = CanContinueWith(index) ? new SKCodecOptions(index, decodedIndex) : new SKCodecOptions(index);
        var result = codec!.GetPixels(pixels!.Info, pixels.GetPixels(), options);
        decodedIndex = index;
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return;

        var previous = Frame;
        Frame = new(SKImage.FromBitmap(pixels));
        previous?.Destroy();
    }

    /// <summary>
    /// Returns whether a frame can be drawn over the decoded one. This is faster than starting again from the last key
    /// frame, but impossible if the decoded frame has to be removed first.
    /// </summary>
    bool CanContinueWith(int index)
    {
        var isNext = decodedIndex >= 0 && index == decodedIndex + 1;
        if (!isNext) return false;

        var disposal = codec!.FrameInfo[decodedIndex].DisposalMethod;
        return disposal != SKCodecAnimationDisposalMethod.RestorePrevious;
    }

    /// <summary>Opens a video. Returns null if the file cannot be played, or is not animated.</summary>
    static SKCodec? Open(string path)
    {
        if (!File.Exists(path)) return null;

        // Do not create the codec directly from a path. If the file cannot be decoded, its stream could be freed twice,
        // the second time while another thread already uses the same memory.
        using var file = SKData.Create(path);
        if (file is null) return null;

        // Copy the data, because it is mapped from the file, which may be replaced during playback. The codec keeps its
        // own reference to the copy.
        using var copy = SKData.CreateCopy(file.Span);
        var codec = SKCodec.Create(copy);
        if (codec is { FrameCount: > 1, Info: { Width: <= MaxSide, Height: <= MaxSide } }) return codec;

        codec?.Dispose();
        return null;
    }
}
