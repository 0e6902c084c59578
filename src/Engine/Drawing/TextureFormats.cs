using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Lists the pixel formats that Skia knows.</summary>
public static class TextureFormats
{
    /// <summary>All formats, and whether Skia can draw into them.</summary>
    public static IEnumerable<(string Name, bool IsSupported)> All =>
        Enum.GetValues<SKColorType>()
            .Where(static format => format != SKColorType.Unknown)
            .Select(static format => (format.ToString(), IsSupported(format)));

    static bool IsSupported(SKColorType format)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1, 1, format, SKAlphaType.Premul));
        return surface is not null;
    }
}
