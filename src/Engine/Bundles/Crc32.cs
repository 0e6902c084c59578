namespace Zorvane.Engine;

/// <summary>The checksum of zip files, here over a whole file.</summary>
static class Crc32
{
    static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        var value = (uint)i;
        for (var bit = 0; bit < 8; bit++) value = (value & 1) != 0 ? value >> 1 ^ 0xEDB88320 : value >> 1;
        return value;
    })];

    /// <param name="sum">Of all that came before these bytes.</param>
    public static uint Of(ReadOnlySpan<byte> bytes, uint sum = 0)
    {
        sum = ~sum;
        foreach (var b in bytes) sum = table[(byte)(sum ^ b)] ^ sum >> 8;
        return ~sum;
    }
}
