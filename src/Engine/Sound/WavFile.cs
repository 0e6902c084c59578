/*
 * Converts between the bytes of a WAV file and interleaved samples, entirely in memory. The public
 * Read checks the header, walks the chunks and passes the format chunk found so far, with the
 * first data chunk, to the private Read. That one picks a decoder by format and bit depth, and
 * Convert runs it over the samples. Integers are scaled to the range -1 to 1, while float samples
 * pass through unscaled. Write takes 16-bit samples only and puts a fixed 44-byte header before
 * them.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Zorvane.Engine;

/// <summary>Reads and writes uncompressed WAV files.</summary>
static class WavFile
{
    const int HeaderLength = 44;
    const int ChunkHeaderLength = 8;

    // The formats of samples.
    const short Integer = 1;
    const short Float = 3;
    /// <summary>
    /// The format field is read as a signed number, so 0xFFFE appears as -2.
    /// </summary>
    const short Extensible = -2;

    public static (float[] Samples, int Rate, int Channels) Read(ReadOnlySpan<byte> wav)
    {
        if (wav.Length < 12 || !wav[..4].SequenceEqual("RIFF"u8) || !wav[8..12].SequenceEqual("WAVE"u8))
        {
            throw new InvalidDataException("Not a WAV file");
        }

        // Stays empty if the data chunk comes before any format chunk; the length check in the
        // private Read then rejects the file.
        ReadOnlySpan<byte> format = default;
        var rest = wav[12..];
        while (rest.Length >= ChunkHeaderLength)
        {
            var id = rest[..4];
            var declaredLength = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            rest = rest[ChunkHeaderLength..];

            // The declared length may exceed the bytes that are left, as in a truncated file.
            // Taking the minimum while both are unsigned also keeps the cast to int from
            // overflowing.
            var length = (int)Math.Min(declaredLength, (uint)rest.Length);
            var chunk = rest[..length];
            if (id.SequenceEqual("fmt "u8)) format = chunk;
            else if (id.SequenceEqual("data"u8)) return Read(format, chunk);

            // A chunk of 5 bytes is followed by one padding byte, so 6 are skipped. The padding
            // may be missing at the end of the file, hence the limit below.
            var paddedLength = length + length % 2;   // chunks start at even offsets
            rest = rest[Math.Min(paddedLength, rest.Length)..];
        }
        throw new InvalidDataException("The WAV file has no data chunk");
    }

    static (float[] Samples, int Rate, int Channels) Read(ReadOnlySpan<byte> format, ReadOnlySpan<byte> data)
    {
        if (format.Length < 16) throw new InvalidDataException("The WAV file has no valid format chunk");

        var kind = BinaryPrimitives.ReadInt16LittleEndian(format);
        // The extensible format stores the actual format in the two bytes at offset 24, so at
        // least 26 bytes are needed.
        if (kind == Extensible && format.Length >= 26) kind = BinaryPrimitives.ReadInt16LittleEndian(format[24..]);
        int channels = BinaryPrimitives.ReadInt16LittleEndian(format[2..]);
        int rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);
        int bits = BinaryPrimitives.ReadInt16LittleEndian(format[14..]);
        if (channels is < 1 or > 8 || rate is < 1000 or > 384_000)
        {
            throw new InvalidDataException($"Unsupported WAV file: {channels} channels at {rate} Hz");
        }

        // 8-bit samples are unsigned with silence at 128, so 0 becomes -1. 24-bit samples are
        // shifted into the top three bytes of an int, which puts their sign bit in place: the
        // bytes 00 00 40 give 0x40000000, or 0.5.
        var samples = (kind, bits) switch
        {
            (Integer, 8) => Convert(data, 1, static b => (b[0] - 128) / 128f),
            (Integer, 16) => Convert(data, 2, static b => BinaryPrimitives.ReadInt16LittleEndian(b) / 32768f),
            (Integer, 24) => Convert(data, 3, static b => (b[0] << 8 | b[1] << 16 | b[2] << 24) / 2147483648f),
            (Integer, 32) => Convert(data, 4, static b => BinaryPrimitives.ReadInt32LittleEndian(b) / 2147483648f),
            (Float, 32) => Convert(data, 4, static b => BinaryPrimitives.ReadSingleLittleEndian(b)),
            _ => throw new InvalidDataException($"Unsupported WAV file: format {kind} with {bits} bits"),
        };
        // Drops an incomplete last frame: 7 stereo samples give 3 frames, so 6 samples are
        // returned.
        var frames = samples.Length / channels;
        return (samples[..(frames * channels)], rate, channels);
    }

    public static byte[] Write(ReadOnlySpan<short> samples, int rate, int channels)
    {
        var data = new byte[samples.Length * 2];
        var target = MemoryMarshal.Cast<byte, short>(data.AsSpan());
        // WAV samples are little-endian, so the bytes are swapped only on big-endian machines.
        if (BitConverter.IsLittleEndian) samples.CopyTo(target);
        else BinaryPrimitives.ReverseEndianness(samples, target);

        var file = new MemoryStream(HeaderLength + data.Length);
        using var writer = new BinaryWriter(file, Encoding.ASCII);
        writer.Write("RIFF"u8);
        // The RIFF length leaves out its own 8-byte chunk header: 100 samples take 200 bytes,
        // which gives 236.
        writer.Write(HeaderLength - ChunkHeaderLength + data.Length);

        var bytesPerFrame = channels * 2;
        writer.Write("WAVEfmt "u8);
        writer.Write(16);   // the length of this chunk
        writer.Write(Integer);
        writer.Write((short)channels);
        writer.Write(rate);
        // Bytes per second: 44,100 Hz in stereo gives 44,100 * 4 = 176,400.
        writer.Write(rate * bytesPerFrame);
        writer.Write((short)bytesPerFrame);
        writer.Write((short)16);   // bits per sample

        writer.Write("data"u8);
        writer.Write(data.Length);
        writer.Write(data);
        return file.ToArray();
    }

    delegate float SampleReader(ReadOnlySpan<byte> bytes);

    static float[] Convert(ReadOnlySpan<byte> data, int bytesPerSample, SampleReader read)
    {
        // The integer division ignores an incomplete sample at the end, so each slice below has
        // its full length.
        var samples = new float[data.Length / bytesPerSample];
        for (var i = 0; i < samples.Length; i++) samples[i] = read(data.Slice(i * bytesPerSample, bytesPerSample));
        return samples;
    }
}
