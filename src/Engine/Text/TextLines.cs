using System.Globalization;
using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>
/// A line of text. Vertical positions are measured down from the top of the text. Width excludes trailing spaces;
/// Hanging is their width.
/// </summary>
record struct TextLine(
    int FirstCharacter, int EndCharacter, int FirstGlyph, int EndGlyph,
    float Width, float Hanging, float Top, float Baseline, float Bottom);

/// <summary>A glyph and its position, measured from the left edge of its line.</summary>
readonly record struct PlacedGlyph(int Index, float X);

/// <summary>Breaks shaped text into lines for a given font size and width.</summary>
sealed class TextLines
{
    // Allows for rounding errors, because a box that is fitted to its text is exactly as wide as the text.
    const float Tolerance = 1.0001f;

    readonly List<TextLine> lines = [];
    bool cutsWords;

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <param name="balance">Whether to give the lines similar lengths, without adding another line.</param>
    public void Break(ShapedText text, float size, float width, bool balance)
    {
        Break(text, size, width);
        if (!balance || lines.Count < 2 || cutsWords) return;

        // Search for the smallest width at which the text needs no more lines.
        var count = lines.Count;
        var wideEnough = Width;
        var tooNarrow = Width / 2;
        while (wideEnough - tooNarrow > size / 4)
        {
            var tried = (wideEnough + tooNarrow) / 2;
            Break(text, size, tried);
            if (lines.Count > count || cutsWords) tooNarrow = tried;
            else wideEnough = Math.Min(Width, tried);
        }

        Break(text, size, wideEnough);
    }

    public void Break(ShapedText text, float size, float width)
    {
        lines.Clear();
        Width = 0;
        Height = 0;
        cutsWords = false;

        var characters = text.Characters;
        if (characters.IsEmpty) return;

        var start = new BreakPosition();
        var here = start;
        var lastBreak = start;
        while (here.Character < characters.Length)
        {
            var letter = characters[here.Character];
            if (letter == '\n')
            {
                Close(text, size, start, here);
                start = new(here.Character + 1, here.Glyph, Advance: 0, Visible: 0);
                here = start;
                lastBreak = start;
                continue;
            }

            var next = AfterCharacter(here, text, size);
            if (IsSpace(letter))
            {
                here = next;
                lastBreak = next;
                continue;
            }

            var isTooWide = next.Advance > width * Tolerance && next.Advance > here.Advance;
            if (isTooWide && here.Character > start.Character)
            {
                // End the line at the last possible break. If there is none, the word is longer than the line and has
                // to be split.
                if (lastBreak.Character == start.Character)
                {
                    lastBreak = here;
                    cutsWords = true;
                }
                Close(text, size, start, lastBreak);
                start = lastBreak with { Advance = 0, Visible = 0 };
                here = start;
                lastBreak = start;
                continue;
            }

            here = next with { Visible = next.Advance };
            if (CanBreakAfter(characters, here.Character - 1)) lastBreak = here;
        }

        Close(text, size, start, here);
    }

    /// <summary>
    /// Returns the upper left corner of a line, measured from the upper left corner of the area in which the text is
    /// aligned.
    /// </summary>
    public (float Left, float Top) Corner(in TextLine line, Area area, Align align)
    {
        var anchor = align.Anchor();
        var left = (area.Width - line.Width) * anchor.X;
        var top = (area.Height - Height) * (1 - anchor.Y) + line.Top;
        return (left, top);
    }

    /// <summary>Arranges the glyphs of a line in visual order, from left to right.</summary>
    public static void Place(ShapedText text, in TextLine line, float size, List<PlacedGlyph> into)
    {
        into.Clear();
        var glyphs = text.Glyphs;
        byte highestLevel = 0;
        for (var i = line.FirstGlyph; i < line.EndGlyph; i++)
        {
            into.Add(new(i, 0));
            highestLevel = Math.Max(highestLevel, text.Runs[glyphs[i].Run].Level);
        }

        var placed = CollectionsMarshal.AsSpan(into);
        var x = 0f;
        if (highestLevel > 0)
        {
            var isRightToLeft = text.IsRightToLeft(line.FirstCharacter);
            if (isRightToLeft) x = -line.Hanging;
            Reorder(text, placed, highestLevel, paragraphLevel: isRightToLeft ? 1 : 0);
        }

        foreach (ref var glyph in placed)
        {
            glyph = glyph with { X = x };
            x += glyphs[glyph.Index].Advance * SizeOf(text, glyph.Index, size);
        }
    }

    public static float SizeOf(ShapedText text, int glyph, float size)
    {
        var run = text.Glyphs[glyph].Run;
        return text.Runs[run].Style.SizeIn(size);
    }

    /// <summary>
    /// Converts the glyphs of a line from reading order to visual order: from the highest level down, reverses every
    /// sequence of glyphs that have at least this level. Trailing spaces stay at the end of the line.
    /// </summary>
    static void Reorder(ShapedText text, Span<PlacedGlyph> line, int highestLevel, int paragraphLevel)
    {
        var firstTrailingSpace = line[^1].Index + 1;
        while (firstTrailingSpace > line[0].Index && IsSpaceGlyph(firstTrailingSpace - 1)) firstTrailingSpace--;

        for (var level = highestLevel; level > 0; level--)
        {
            for (var i = 0; i < line.Length; i++)
            {
                var end = i;
                while (end < line.Length && LevelOf(line[end].Index) >= level) end++;
                if (end == i) continue;

                line[i..end].Reverse();
                i = end;
            }
        }

        bool IsSpaceGlyph(int glyph) => IsSpace(text.Characters[text.Glyphs[glyph].Character]);
        int LevelOf(int glyph) =>
            glyph < firstTrailingSpace ? text.Runs[text.Glyphs[glyph].Run].Level : paragraphLevel;
    }

    /// <summary>Returns the position after the next character, whose width is not counted as visible yet.</summary>
    static BreakPosition AfterCharacter(BreakPosition position, ShapedText text, float size)
    {
        var glyphs = text.Glyphs;
        position.Character++;
        while (position.Glyph < glyphs.Length && glyphs[position.Glyph].Character < position.Character)
        {
            position.Advance += glyphs[position.Glyph].Advance * SizeOf(text, position.Glyph, size);
            position.Glyph++;
        }
        return position;
    }

    /// <summary>Adds a line that consists of the text between two positions.</summary>
    void Close(ShapedText text, float size, in BreakPosition start, in BreakPosition end)
    {
        var tallest = size;
        for (var i = start.Glyph; i < end.Glyph; i++) tallest = Math.Max(tallest, SizeOf(text, i, size));

        var top = Height;
        var baseline = top + text.Font.Ascent * tallest;
        var bottom = baseline + text.Font.Descent * tallest;
        Height = bottom;
        Width = Math.Max(Width, end.Visible);

        var hanging = end.Advance - end.Visible;
        lines.Add(new(
            start.Character, end.Character, start.Glyph, end.Glyph, end.Visible, hanging, top, baseline, bottom));
    }

    static bool IsSpace(char letter) => char.IsWhiteSpace(letter) && letter is not ('\u00A0' or '\u2007' or '\u202F');

    static bool CanBreakAfter(ReadOnlySpan<char> text, int index)
    {
        if (index + 1 >= text.Length) return false;

        var letter = text[index];
        var next = text[index + 1];
        if (letter is '-' or '\u2013' or '\u2014' or '\u200B') return char.IsLetter(next);
        return (IsIdeograph(letter) || IsIdeograph(next)) && !IsClosing(next) && !IsOpening(letter);
    }

    // Chinese and Japanese are written without spaces, so lines can break between most characters.
    static bool IsIdeograph(char letter) =>
        letter is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    static bool IsOpening(char letter) =>
        char.GetUnicodeCategory(letter) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    static bool IsClosing(char letter) =>
        char.GetUnicodeCategory(letter)
            is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation
            or UnicodeCategory.OtherPunctuation or UnicodeCategory.NonSpacingMark
        || letter is '\u30FC' or '\u3063' or '\u30C3';

    /// <summary>
    /// A position between two characters. Advance is the width of the line up to this position. Visible is the same
    /// width without the spaces at its end.
    /// </summary>
    record struct BreakPosition(int Character, int Glyph, float Advance, float Visible);
}
