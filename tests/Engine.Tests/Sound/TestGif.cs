namespace Zorvane.Engine.Tests;

/// <summary>Writes an animated GIF that consists of a single pixel and shows each frame for a second.</summary>
static class TestGif
{
    public enum Pixel : byte { Red, Green, Transparent }

    /// <summary>What happens to a frame before the next one is drawn.</summary>
    public enum Afterwards : byte { Keep = 1, Remove = 3 }

    public static void Write(string path, params (Pixel Pixel, Afterwards Afterwards)[] frames)
    {
        byte[] header = [.. "GIF89a"u8, 1, 0, 1, 0, 0x81, 0, 0];
        byte[] palette = [255, 0, 0, 0, 255, 0, 0, 0, 0, 0, 0, 0];
        const byte end = 0x3B;
        File.WriteAllBytes(path, [.. header, .. palette, .. frames.SelectMany(Encode), end]);
    }

    static byte[] Encode((Pixel Pixel, Afterwards Afterwards) frame)
    {
        byte[] control = [0x21, 0xF9, 4, (byte)((byte)frame.Afterwards << 2 | 1), 100, 0, (byte)Pixel.Transparent, 0];
        var pixel = 4 | (byte)frame.Pixel << 3 | 5 << 6;   // three codes of 3 bits: clear, the colour, end
        return [.. control, 0x2C, 0, 0, 0, 0, 1, 0, 1, 0, 0, 2, 2, (byte)pixel, (byte)(pixel >> 8), 0];
    }
}
