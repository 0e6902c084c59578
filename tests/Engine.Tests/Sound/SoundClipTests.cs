/*
 * Tests the conversion of SoundClip to and from WAV files, including sample formats that ToWav
 * does not write itself. Wav gets these by taking a valid 16-bit file from ToWav and overwriting
 * fields at fixed positions, so it depends on a header of exactly 44 bytes. Broken files must
 * raise InvalidDataException, except those that merely lack some of their samples.
 */
using System.Buffers.Binary;

namespace Zorvane.Engine.Tests;

public sealed class SoundClipTests
{
    // The kinds of samples that a WAV file can contain.
    const int Integers = 1;
    const int Floats = 3;
    const int Compressed = 85;

    // Positions in a WAV file.
    const int HeaderLengthAt = 16;
    const int KindAt = 20;
    const int BitsAt = 34;
    const int SamplesAt = 44;

    static byte[] Wav(short kind, short bits, params byte[] samples)
    {
        // Two bytes per 16-bit sample make the data as long as the given bytes, whose number must
        // therefore be even.
        var wav = SoundClip.FromSamples("", new float[samples.Length / 2], 8000, 1).ToWav();
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(KindAt), kind);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(BitsAt), bits);
        samples.CopyTo(wav.AsSpan(SamplesAt));
        return wav;
    }

    static void AssertSamples(float[] expected, SoundClip clip) =>
        Assert.Equal(expected, clip.ToFloats(), static (a, b) => MathF.Abs(a - b) < 1e-4f);

    [Fact]
    public void A_clip_survives_a_WAV_round_trip()
    {
        var wav = SoundClip.FromSamples("", [0, 0.5f, -0.5f, 1, -1, 2], rate: 22050, channels: 2).ToWav();
        var clip = SoundClip.FromWav("clip", wav);

        Assert.Equal("clip", clip.Name);
        Assert.Equal(22050, clip.Rate);
        Assert.Equal(2, clip.Channels);
        Assert.Equal(3, clip.Frames);
        AssertSamples([0, 0.5f, -0.5f, 1, -1, 1], clip);   // 1 is the maximum
    }

    /// <summary>
    /// Eight-bit samples are unsigned with silence at 0x80, so 0xC0 gives (192 - 128) / 128 = 0.5.
    /// The wider integers are signed and little-endian: 0x400000 / 0x800000 = 0.5. The bytes 0, 0,
    /// 0, 0x3F are the float 0.5 itself.
    /// </summary>
    [Theory]
    [InlineData(Integers, 8, new byte[] { 0x80, 0xC0, 0x40, 0x80 }, new[] { 0, 0.5f, -0.5f, 0 })]
    [InlineData(Integers, 24, new byte[] { 0, 0, 0x40, 0, 0, 0xC0 }, new[] { 0.5f, -0.5f })]
    [InlineData(Integers, 32, new byte[] { 0, 0, 0, 0x40 }, new[] { 0.5f })]
    [InlineData(Floats, 32, new byte[] { 0, 0, 0, 0x3F }, new[] { 0.5f })]
    public void Other_sample_formats_are_supported(short kind, short bits, byte[] data, float[] samples) =>
        AssertSamples(samples, SoundClip.FromWav("clip", Wav(kind, bits, data)));

    [Fact]
    public void Files_with_an_extended_header_and_a_title_are_supported()
    {
        // This is 0xFFFE as an unsigned number, the WAV code for a kind that is given in the
        // extension.
        const short seeExtension = -2;
        var plain = Wav(Integers, 16, 1, 2, 3, 4);
        // Holds the length of the rest (22), the valid bits, four bytes for the speakers and a
        // 16-byte identifier, which begins with the real kind.
        byte[] extension = [22, 0, 16, 0, 0, 0, 0, 0, Integers, .. new byte[15]];
        // The stated length is 3, but the reader must skip 4 bytes to find the next chunk.
        byte[] title = [.. "LIST"u8, 3, 0, 0, 0, .. "Hum"u8, 0];   // padded to an even length
        // The format chunk ends at 36, where the data chunk starts in the plain file.
        byte[] extended = [.. plain[..36], .. extension, .. title, .. plain[36..]];
        extended[HeaderLengthAt] += (byte)extension.Length;
        BinaryPrimitives.WriteInt16LittleEndian(extended.AsSpan(KindAt), seeExtension);

        Assert.Equal(SoundClip.FromWav("", plain).ToFloats(), SoundClip.FromWav("", extended).ToFloats());
    }

    /// <summary>
    /// The cuts lie before the first byte, in the opening 12 bytes, in the format chunk and in the
    /// header of the data chunk.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(11)]
    [InlineData(30)]
    [InlineData(40)]
    public void A_file_that_ends_within_its_header_is_rejected(int length) =>
        AssertRejected(Wav(Integers, 16, 1, 2, 3, 4)[..length]);

    [Fact]
    public void Compressed_and_other_files_are_rejected()
    {
        AssertRejected(Wav(Compressed, 16, 1, 2));
        AssertRejected([.. "OggS"u8, .. Wav(Integers, 16, 1, 2, 3, 4)]);
    }

    static void AssertRejected(byte[] file) => Assert.Throws<InvalidDataException>(() => SoundClip.FromWav("", file));

    [Fact]
    public void A_file_that_ends_within_its_samples_is_played_up_to_there()
    {
        var twoSamples = Wav(Integers, 16, 1, 2, 3, 4);
        // Three of four bytes remain: one whole sample and half of another, which is dropped.
        Assert.Equal(1, SoundClip.FromWav("clip", twoSamples[..^1]).Frames);
    }
}
