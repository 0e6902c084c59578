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
        (Name, this.samples, Frames, Rate, Channels) = (name, samples, frames, rate, channels);
    }

    /// <summary>The length in seconds.</summary>
    public float Length => (float)Frames / Rate;
    /// <summary>Frames per second. A frame has one sample per channel.</summary>
    public int Rate { get; }
    public int Channels { get; }
    public int Frames { get; }
    /// <summary>The 16-bit samples, with the channels interleaved.</summary>
    public ReadOnlySpan<short> Samples => samples.Value;

    public static SoundClip FromSamples(string name, float[] samples, int rate, int channels = 1) =>
        new(name, new(Pack(samples)), samples.Length / Math.Max(channels, 1), rate, channels);

    /// <summary>Creates a mono clip that is rendered on first use.</summary>
    /// <param name="fill">Fills a silent buffer with samples from -1 to 1.</param>
    public static SoundClip CreateLazy(string name, int frames, int rate, Action<Span<float>> fill) =>
        new(name, new(() => Make(frames, fill)), frames, rate, 1);

    /// <summary>Reads an uncompressed WAV file. Throws an <see cref="InvalidDataException"/> if the file cannot be decoded.</summary>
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
    /// Renders the samples in unmanaged memory, because a managed buffer of this size could trigger a garbage collection and make the game
    /// stutter.
    /// </summary>
    static unsafe short[] Make(int frames, Action<Span<float>> fill)
    {
        var memory = (float*)NativeMemory.AllocZeroed((nuint)frames, sizeof(float));
        try
        {
            Span<float> samples = new(memory, frames);
            fill(samples);
            return Pack(samples);
        }
        finally
        {
            NativeMemory.Free(memory);
        }
    }

    static short[] Pack(ReadOnlySpan<float> samples)
    {
        var packed = new short[samples.Length];
        for (var i = 0; i < packed.Length; i++) packed[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        return packed;
    }
}
