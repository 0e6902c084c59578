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
    /// <summary>In these scripts, ligatures are disabled so that each letter can appear and move separately.</summary>
    static readonly HB.Script[] scriptsWithoutLigatures =
        [HB.Script.Common, HB.Script.Latin, HB.Script.Cyrillic, HB.Script.Greek];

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
        CollectionsMarshal.SetCount(levels, characters.Count);
        TextDirection.FindLevels(Characters, CollectionsMarshal.AsSpan(levels));

        glyphs.Clear();
        runs.Clear();
        for (var i = 0; i < spans.Count; i++)
        {
            var end = i + 1 < spans.Count ? spans[i + 1].Start : characters.Count;
            ShapeSpan(spans[i].Start, end, spans[i].Style);
        }
    }

    /// <summary>Returns whether the paragraph of this character reads from right to left.</summary>
    public bool IsRightToLeft(int character)
    {
        var paragraphStart = Characters[..character].LastIndexOf('\n') + 1;
        return TextDirection.IsRightToLeft(Characters[paragraphStart..]);
    }

    /// <summary>Returns whether this character is part of text that reads from right to left.</summary>
    public bool ReadsLeftwards(int character) => levels[character] % 2 == 1;

    public TextStyle StyleAt(int character)
    {
        var span = spans.Count - 1;
        while (spans[span].Start > character) span--;
        return spans[span].Style;
    }

    void ShapeSpan(int start, int end, in TextStyle style)
    {
        while (start < end)
        {
            if (characters[start] == '\n') start++;
            else start = ShapeRun(start, end, style);
        }
    }

    /// <summary>
    /// Shapes the following characters that share a font, script and direction. Returns the index after the last of
    /// them.
    /// </summary>
    int ShapeRun(int start, int limit, in TextStyle style)
    {
        var wanted = style.Font ?? Font;
        var font = FontFor(start, wanted, current: null);
        var end = FindRunEnd(start, limit, wanted, font, out var script);
        var level = levels[start];

        buffer.ClearContents();
        buffer.Direction = level % 2 == 0 ? HB.Direction.LeftToRight : HB.Direction.RightToLeft;
        buffer.Script = script;
        buffer.AddUtf16(Characters, start, end - start);
        font.Shape(buffer, scriptsWithoutLigatures.Contains(script) ? noLigatures : noFeatures);

        runs.Add(new(font, style, level));
        AddGlyphs(font, style.Cell);
        return end;
    }

    /// <summary>Returns the index after the last character of a run.</summary>
    /// <param name="script">The run's script, or Common if its characters belong to no particular script.</param>
    int FindRunEnd(int start, int limit, Font wanted, Font font, out HB.Script script)
    {
        script = HB.Script.Common;
        var end = start;
        while (end < limit && characters[end] != '\n' && levels[end] == levels[start])
        {
            if (FontFor(end, wanted, font) != font) break;

            var own = ScriptAt(end);
            if (own != HB.Script.Common && own != HB.Script.Inherited)
            {
                if (script != HB.Script.Common && script != own) break;
                script = own;
            }

            var isPair = end + 1 < limit && char.IsSurrogatePair(characters[end], characters[end + 1]);
            end += isPair ? 2 : 1;
        }
        return end;
    }

    /// <summary>Adds the glyphs in the buffer, which belong to the last run.</summary>
    /// <param name="cell">A fixed width for each character, in em.</param>
    void AddGlyphs(Font font, float? cell)
    {
        var first = glyphs.Count;
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var shift = 0f;
        for (var i = 0; i < infos.Length; i++)
        {
            var id = (ushort)infos[i].Codepoint;
            var advance = positions[i].XAdvance * font.Unit;
            var isMissing = infos[i].Codepoint == 0;
            if (isMissing) (id, advance) = font.Replacement;

            var x = positions[i].XOffset * font.Unit;
            var y = -positions[i].YOffset * font.Unit;
            var glyph = new Glyph(id, (int)infos[i].Cluster, runs.Count - 1, advance, x, y);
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

    /// <summary>
    /// Returns the wanted font if it has the character, otherwise a system font. Spaces and combining marks stay in the
    /// current font.
    /// </summary>
    Font FontFor(int index, Font wanted, Font? current)
    {
        var letter = characters[index];
        var category = CharUnicodeInfo.GetUnicodeCategory(letter);
        if (letter == ' ' || category is UnicodeCategory.NonSpacingMark or UnicodeCategory.Format)
        {
            return current ?? wanted;
        }

        var codepoint = CodepointAt(index);
        return wanted.Has(codepoint) ? wanted : SystemFonts.With(codepoint) ?? wanted;
    }

    HB.Script ScriptAt(int index) => characters[index] switch
    {
        < 'A' => HB.Script.Common,
        (>= 'A' and <= 'Z') or (>= 'a' and <= 'z') => HB.Script.Latin,
        _ => HB.UnicodeFunctions.Default.GetScript(CodepointAt(index)),
    };

    int CodepointAt(int index) =>
        index + 1 < characters.Count && char.IsSurrogatePair(characters[index], characters[index + 1])
            ? char.ConvertToUtf32(characters[index], characters[index + 1])
            : characters[index];
}
