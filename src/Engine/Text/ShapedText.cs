using System.Globalization;
using System.Runtime.InteropServices;
using HB = HarfBuzzSharp;

namespace Zorvane.Engine;

/// <summary>A glyph of a text. Glyphs are stored in reading order. Lengths are in em, with y pointing down.</summary>
record struct Glyph(ushort Id, int Character, int Run, float Advance, float X, float Y);

/// <summary>
/// Consecutive glyphs with the same font, style and direction. Runs with an odd level read from right to left.
/// </summary>
readonly record struct GlyphRun(Font Font, TextStyle Style, byte Level);

/// <summary>
/// A text's characters without the tags, and their glyphs. They can be reused when the font size or the width of the
/// lines changes.
/// </summary>
sealed class ShapedText
{
    static readonly HB.Buffer buffer = new();
    static readonly HB.Feature[] noFeatures = [];
    static readonly HB.Feature[] noLigatures = [new(HB.Tag.Parse("liga"), 0), new(HB.Tag.Parse("clig"), 0)];
    // In these scripts, ligatures are disabled so that each letter can appear and move separately.
    static readonly HB.Script[] scriptsWithoutLigatures = [HB.Script.Common, HB.Script.Latin, HB.Script.Cyrillic, HB.Script.Greek];

    readonly List<char> characters = [];
    readonly List<StyledSpan> spans = [];
    readonly List<Glyph> glyphs = [];
    readonly List<GlyphRun> runs = [];
    readonly List<byte> levels = [];

    public ReadOnlySpan<char> Characters => CollectionsMarshal.AsSpan(characters);
    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    public ReadOnlySpan<GlyphRun> Runs => CollectionsMarshal.AsSpan(runs);
    public Font Font { get; private set; } = Font.Default;

    public void Set(string text, Font font, bool readsTags)
    {
        Font = font;
        Markup.Read(text, characters, spans, readsTags);
        glyphs.Clear();
        runs.Clear();
        CollectionsMarshal.SetCount(levels, characters.Count);
        TextDirection.FindLevels(Characters, CollectionsMarshal.AsSpan(levels));
        for (int span = 0, start = 0; start < characters.Count;)
        {
            while (span + 1 < spans.Count && spans[span + 1].Start <= start) span++;
            if (characters[start] == '\n') start++;
            else start = ShapeRun(start, span + 1 < spans.Count ? spans[span + 1].Start : characters.Count, spans[span].Style);
        }
    }

    /// <summary>Returns whether the paragraph of this character reads from right to left.</summary>
    public bool IsRightToLeft(int character) => TextDirection.IsRightToLeft(Characters[(Characters[..character].LastIndexOf('\n') + 1)..]);

    /// <summary>Returns whether this character is part of text that reads from right to left.</summary>
    public bool ReadsLeftwards(int character) => levels[character] % 2 == 1;

    public TextStyle StyleAt(int character)
    {
        var span = spans.Count - 1;
        while (spans[span].Start > character) span--;
        return spans[span].Style;
    }

    /// <summary>
    /// Shapes the following characters that share a font, script and direction. Returns the index after the last of
    /// them.
    /// </summary>
    int ShapeRun(int start, int limit, in TextStyle style)
    {
        var wanted = style.Font ?? Font;
        var font = FontFor(start, wanted, null);
        HB.Script script = HB.Script.Common;
        var end = start;
        while (end < limit && characters[end] != '\n' && levels[end] == levels[start] && FontFor(end, wanted, font) == font)
        {
            var own = ScriptAt(end);
            if (own != HB.Script.Common && own != HB.Script.Inherited)
            {
                if (script != HB.Script.Common && script != own) break;
                script = own;
            }
            end += char.IsSurrogatePair(characters[end], end + 1 < limit ? characters[end + 1] : default) ? 2 : 1;
        }
        buffer.ClearContents();
        buffer.Direction = levels[start] % 2 == 0 ? HB.Direction.LeftToRight : HB.Direction.RightToLeft;
        buffer.Script = script;
        buffer.AddUtf16(Characters, start, end - start);
        font.Shape(buffer, scriptsWithoutLigatures.Contains(script) ? noLigatures : noFeatures);
        runs.Add(new(font, style, levels[start]));
        AddGlyphs(font, style.Cell);
        return end;
    }

    void AddGlyphs(Font font, float? cell)
    {
        var first = glyphs.Count;
        var positions = buffer.GetGlyphPositionSpan();
        var shift = 0f;
        foreach (var info in buffer.GetGlyphInfoSpan())
        {
            var position = positions[glyphs.Count - first];
            var (id, advance) = info.Codepoint == 0 ? font.Replacement : ((ushort)info.Codepoint, position.XAdvance * font.Unit);
            var x = position.XOffset * font.Unit;
            var y = -position.YOffset * font.Unit;
            var glyph = new Glyph(id, (int)info.Cluster, runs.Count - 1, advance, x, y);
            if (cell is { } width)
            {
                // Centre the glyph in its cell. Combining marks have no width and stay with their letter.
                if (glyph.Advance > 0)
                {
                    shift = (width - glyph.Advance) / 2;
                    glyph.Advance = width;
                    glyph.X += shift;
                }
                else glyph.X -= shift;
            }
            glyphs.Add(glyph);
        }
        if (buffer.Direction == HB.Direction.RightToLeft) glyphs.Reverse(first, glyphs.Count - first);
    }

    Font FontFor(int index, Font wanted, Font? current)
    {
        var letter = characters[index];
        if (letter == ' ' || CharUnicodeInfo.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Format)
        {
            return current ?? wanted;
        }
        var codepoint = CodepointAt(index);
        return wanted.Has(codepoint) ? wanted : SystemFonts.With(codepoint) ?? wanted;
    }

    HB.Script ScriptAt(int index) => characters[index] switch
    {
        < 'A' => HB.Script.Common,
        <= 'z' and (<= 'Z' or >= 'a') => HB.Script.Latin,
        _ => HB.UnicodeFunctions.Default.GetScript(CodepointAt(index)),
    };

    int CodepointAt(int index) =>
        index + 1 < characters.Count && char.IsSurrogatePair(characters[index], characters[index + 1])
            ? char.ConvertToUtf32(characters[index], characters[index + 1])
            : characters[index];
}
