namespace Zorvane.Engine;

/// <summary>The CRC-32 checksum, as used in zip files.</summary>
static class Crc32
{
    const uint Polynomial = 0xEDB88320;

    /// <summary>The precomputed changes to the checksum for all values of a byte.</summary>
    static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(static value => Divide((uint)value))];

    /// <param name="sum">The checksum of the preceding bytes, if the data is processed in parts.</param>
    public static uint Of(ReadOnlySpan<byte> bytes, uint sum = 0)
    {
        sum = ~sum;
        foreach (var b in bytes) sum = table[(byte)(sum ^ b)] ^ (sum >> 8);
        return ~sum;
    }

    /// <summary>Divides a byte by the polynomial, bit by bit, and returns the remainder.</summary>
    static uint Divide(uint value)
    {
        for (var bit = 0; bit < 8; bit++)
        {
            var isLowestBitSet = (value & 1) != 0;
            value >>= 1;
            if (isLowestBitSet) value ^= Polynomial;
        }
        return value;
    }
}
