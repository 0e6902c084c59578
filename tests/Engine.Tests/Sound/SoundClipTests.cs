using System.Buffers.Binary;

namespace Zorvane.Engine.Tests;

public sealed class SoundClipTests
{
    static byte[] Wav(short kind, short bits, params byte[] data)
    {
        var wav = SoundClip.FromSamples("", new float[data.Length / 2], 8000, 1).ToWav();
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(20), kind);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(34), bits);
        data.CopyTo(wav.AsSpan(44));
        return wav;
    }

    [Fact]
    public void A_clip_survives_a_WAV_round_trip()
    {
        var wav = SoundClip.FromSamples("", [0, 0.5f, -0.5f, 1, -1, 2], 22050, 2).ToWav();
        var clip = SoundClip.FromWav("clip", wav);
        Assert.Equal(("clip", 22050, 2, 3), (clip.Name, clip.Rate, clip.Channels, clip.Frames));

        float[] expected = [0, 0.5f, -0.5f, 1, -1, 1];
        for (var i = 0; i < expected.Length; i++) Assert.Equal(expected[i], clip.ToFloats()[i], 1e-4f);
    }

    [Theory]
    [InlineData(1, 8, new byte[] { 0x80, 0xC0, 0x40, 0x80 }, new[] { 0, 0.5f, -0.5f, 0 })]
    [InlineData(1, 24, new byte[] { 0, 0, 0x40, 0, 0, 0xC0 }, new[] { 0.5f, -0.5f })]
    [InlineData(1, 32, new byte[] { 0, 0, 0, 0x40 }, new[] { 0.5f })]
    [InlineData(3, 32, new byte[] { 0, 0, 0, 0x3F }, new[] { 0.5f })]
    public void Other_sample_formats_are_supported(short kind, short bits, byte[] data, float[] samples)
    {
        var clip = SoundClip.FromWav("clip", Wav(kind, bits, data));
        Assert.Equal(samples, clip.ToFloats(), static (a, b) => MathF.Abs(a - b) < 1e-4f);
    }

    [Fact]
    public void Files_with_an_extended_header_and_a_title_are_supported()
    {
        var plain = Wav(1, 16, 1, 2, 3, 4);
        byte[] extension = [22, 0, 16, 0, 0, 0, 0, 0, 1, .. new byte[15]];   // contains the actual sample format
        byte[] title = [.. "LIST"u8, 3, 0, 0, 0, .. "Hum"u8, 0];   // padded to an even length
        byte[] extended = [.. plain[..36], .. extension, .. title, .. plain[36..]];
        extended[16] += (byte)extension.Length;
        BinaryPrimitives.WriteInt16LittleEndian(extended.AsSpan(20), -2);

        Assert.Equal(SoundClip.FromWav("", plain).ToFloats(), SoundClip.FromWav("", extended).ToFloats());
    }

    [Fact]
    public void Damaged_headers_and_compressed_files_are_rejected_but_truncated_samples_are_accepted()
    {
        var good = Wav(1, 16, 1, 2, 3, 4);
        byte[][] rejected = [[], good[..11], good[..30], good[..40], Wav(85, 16, 1, 2), [.. "OggS"u8, .. good]];
        foreach (var bad in rejected) Assert.Throws<InvalidDataException>(() => SoundClip.FromWav("clip", bad));

        Assert.Equal(1, SoundClip.FromWav("clip", good[..47]).Frames);   // truncated within its samples
    }
}
