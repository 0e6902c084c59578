namespace Zorvane.Engine;

/// <summary>The CRC-32 checksum, as used in zip files.</summary>
static class Crc32
{
    static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        var value = (uint)i;
        for (var bit = 0; bit < 8; bit++) value = (value & 1) != 0 ? value >> 1 ^ 0xEDB88320 : value >> 1;
        return value;
    })];

    /// <param name="sum">The checksum of the preceding bytes, if the data is processed in parts.</param>
    public static uint Of(ReadOnlySpan<byte> bytes, uint sum = 0)
    {
        sum = ~sum;
        foreach (var b in bytes) sum = table[(byte)(sum ^ b)] ^ sum >> 8;
        return ~sum;
    }
}
