using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>A sound that is kept entirely in memory.</summary>
public sealed class SoundClip : Asset
{
    readonly Lazy<short[]> samples;

    SoundClip(string name, Lazy<short[]> samples, int frames, int rate, int channels)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(rate);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(channels);

        Name = name;
        this.samples = samples;
        Frames = frames;
        Rate = rate;
        Channels = channels;
    }

    public int Channels { get; }

    /// <summary>The number of frames. A frame has one sample per channel.</summary>
    public int Frames { get; }

    /// <summary>The number of frames per second.</summary>
    public int Rate { get; }

    /// <summary>The length in seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>The 16-bit samples, with the channels interleaved.</summary>
    public ReadOnlySpan<short> Samples => samples.Value;

    public static SoundClip FromSamples(string name, float[] samples, int rate, int channels = 1)
    {
        var packed = new Lazy<short[]>(Pack(samples));
        var frames = samples.Length / Math.Max(channels, 1);   // the constructor rejects an invalid number of channels
        return new(name, packed, frames, rate, channels);
    }

    /// <summary>Creates a mono clip that is rendered on first use.</summary>
    /// <param name="fill">Fills a silent buffer with samples from -1 to 1.</param>
    public static SoundClip CreateLazy(string name, int frames, int rate, Action<Span<float>> fill)
    {
        var samples = new Lazy<short[]>(() => Render(frames, fill));
        return new(name, samples, frames, rate, channels: 1);
    }

    /// <summary>
    /// Reads an uncompressed WAV file. Throws an <see cref="InvalidDataException"/> if the file cannot be decoded.
    /// </summary>
    public static SoundClip FromWav(string name, byte[] wav)
    {
        var (samples, rate, channels) = WavFile.Read(wav);
        return FromSamples(name, samples, rate, channels);
    }

    /// <summary>Returns the samples as values from -1 to 1.</summary>
    public float[] ToFloats() => Array.ConvertAll(samples.Value, static sample => (float)sample / short.MaxValue);

    /// <summary>Returns the clip as a 16-bit WAV file.</summary>
    public byte[] ToWav() => WavFile.Write(Samples, Rate, Channels);

    /// <summary>
    /// Renders the samples in unmanaged memory, because a managed buffer of this size could trigger a garbage
    /// collection and make the game stutter.
    /// </summary>
    static unsafe short[] Render(int frames, Action<Span<float>> fill)
    {
        var memory = (float*)NativeMemory.AllocZeroed((nuint)frames, sizeof(float));
        try
        {
            var samples = new Span<float>(memory, frames);
            fill(samples);
            return Pack(samples);
        }
        finally
        {
            NativeMemory.Free(memory);
        }
    }

    /// <summary>Converts samples from -1 to 1 to 16-bit samples.</summary>
    static short[] Pack(ReadOnlySpan<float> samples)
    {
        var packed = new short[samples.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            var sample = Math.Clamp(samples[i], -1, 1);
            packed[i] = (short)MathF.Round(sample * short.MaxValue);
        }
        return packed;
    }
}
