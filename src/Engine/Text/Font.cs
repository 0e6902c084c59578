using SkiaSharp;
using SkiaSharp.HarfBuzz;
using HB = HarfBuzzSharp;

namespace Zorvane.Engine;

/// <summary>A typeface.</summary>
public sealed class Font : Asset
{
    const int ReplacementCharacter = 0xFFFD;

    static readonly Lazy<Font> standard = new(() =>
    {
        using var file = typeof(Font).Assembly.GetManifestResourceStream("OpenSans-SemiBold.ttf")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        var font = FromBytes(bytes);
        font.Name = "OpenSans-SemiBold";
        return font;
    });

    readonly HB.Font shaper;

    internal Font(SKTypeface typeface)
    {
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new HB.Face(blob, index);
        shaper = new(face);
        shaper.SetFunctionsOpenType();
        Unit = 1f / face.UnitsPerEm;
        if (shaper.TryGetNominalGlyph(ReplacementCharacter, out var glyph))
        {
            var advance = shaper.GetHorizontalGlyphAdvance(glyph) * Unit;
            Replacement = ((ushort)glyph, advance);
        }

        Pen = new(typeface, size: 1)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
            LinearMetrics = true,
        };
        var metrics = Pen.Metrics;
        Ascent = -metrics.Ascent;
        Descent = metrics.Descent;
        UnderlineOffset = metrics.UnderlinePosition ?? 0.05f;
        UnderlineThickness = metrics.UnderlineThickness ?? 0.05f;
    }

    /// <summary>The font used by labels that do not specify one.</summary>
    public static Font Default => standard.Value;

    /// <summary>Creates a font from the contents of a TrueType or OpenType file.</summary>
    public static Font FromBytes(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        var typeface = SKTypeface.FromData(data)
            ?? throw new ArgumentException($"Not a valid font file ({file.Length} bytes).", nameof(file));
        return new(typeface);
    }

    /// <summary>The Skia font that draws the glyphs. Set its size before each use.</summary>
    internal SKFont Pen { get; }

    /// <summary>The length of one font unit in em.</summary>
    internal float Unit { get; }

    /// <summary>The glyph shown in place of characters that no font supports, and its width in em.</summary>
    internal (ushort Glyph, float Advance) Replacement { get; }

    // Font metrics in em, as positive numbers.
    internal float Ascent { get; }
    internal float Descent { get; }
    internal float UnderlineOffset { get; }
    internal float UnderlineThickness { get; }

    internal bool Has(int codepoint) => shaper.TryGetNominalGlyph(codepoint, out _);

    internal void Shape(HB.Buffer buffer, HB.Feature[] features) => shaper.Shape(buffer, features);
}
