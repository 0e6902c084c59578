namespace Zorvane.Engine;

/// <summary>A short sound, whole in memory.</summary>
public sealed class SoundClip : Asset
{
    readonly float[] samples;

    SoundClip(string name, float[] samples, int rate, int channels)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(rate);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(channels);
        (Name, this.samples, Rate, Channels) = (name, samples, rate, channels);
    }

    /// <summary>Seconds.</summary>
    public float Length => (float)Frames / Rate;
    /// <summary>Frames a second; a frame has one sample for each channel.</summary>
    public int Rate { get; }
    public int Channels { get; }
    public int Frames => samples.Length / Channels;
    /// <summary>From -1 to 1, the channels of a frame side by side.</summary>
    public ReadOnlySpan<float> Samples => samples;

    public static SoundClip FromSamples(string name, float[] samples, int rate, int channels = 1) => new(name, samples, rate, channels);

    /// <summary>Reads an uncompressed WAV file; others are an <see cref="InvalidDataException"/>.</summary>
    public static SoundClip FromWav(string name, byte[] wav)
    {
        var (samples, rate, channels) = WavFile.Read(wav);
        return new(name, samples, rate, channels);
    }

    /// <summary>The clip as a WAV file of 16 bits.</summary>
    public byte[] ToWav() => WavFile.Write(samples, Rate, Channels);
}
