using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>A short sound, whole in memory.</summary>
public sealed class SoundClip : Asset
{
    readonly Lazy<short[]> samples;

    SoundClip(string name, Lazy<short[]> samples, int frames, int rate, int channels)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(rate);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(channels);
        (Name, this.samples, Frames, Rate, Channels) = (name, samples, frames, rate, channels);
    }

    /// <summary>Seconds.</summary>
    public float Length => (float)Frames / Rate;
    /// <summary>Frames a second; a frame has one sample for each channel.</summary>
    public int Rate { get; }
    public int Channels { get; }
    public int Frames { get; }
    /// <summary>In 16 bits, the channels of a frame side by side.</summary>
    public ReadOnlySpan<short> Samples => samples.Value;

    public static SoundClip FromSamples(string name, float[] samples, int rate, int channels = 1) =>
        new(name, new(Pack(samples)), samples.Length / Math.Max(channels, 1), rate, channels);

    /// <summary>A clip in one channel that is made when it is first heard: the action adds its sound, from -1 to 1, to silence.</summary>
    public static SoundClip Later(string name, int frames, int rate, Action<Span<float>> fill) =>
        new(name, new(() => Make(frames, fill)), frames, rate, 1);

    /// <summary>Reads an uncompressed WAV file; others are an <see cref="InvalidDataException"/>.</summary>
    public static SoundClip FromWav(string name, byte[] wav)
    {
        var (samples, rate, channels) = WavFile.Read(wav);
        return FromSamples(name, samples, rate, channels);
    }

    /// <summary>The samples from -1 to 1.</summary>
    public float[] ToFloats() => Array.ConvertAll(samples.Value, static sample => (float)sample / short.MaxValue);

    /// <summary>The clip as a WAV file of 16 bits.</summary>
    public byte[] ToWav() => WavFile.Write(Samples, Rate, Channels);

    /// <summary>
    /// The samples need much memory for a moment. They lie where the collector does not count them, or it would come while a game opens.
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
