using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Glyphs that are drawn together. If they belong to a link, they are underlined from Left to Right, measured from the
/// left edge of the line.
/// </summary>
readonly record struct TextPiece(SKTextBlob Glyphs, TextStyle Style, int Character, float Left, float Right);

/// <summary>A label's glyphs, prepared for drawing. Each line is prepared when it is first drawn.</summary>
sealed class PreparedText
{
    static readonly SKTextBlobBuilder builder = new();
    static readonly List<PlacedGlyph> placed = [];
    static readonly List<ushort> ids = [];
    static readonly List<SKPoint> points = [];

    readonly List<TextPiece> pieces = [];
    /// <summary>The pieces of each line. Start is negative until the line is prepared.</summary>
    readonly List<(int Start, int Count)> lines = [];

    int characterLimit;

    /// <summary>Whether each character forms a separate piece, so that a hook can move and recolour it.</summary>
    public bool ByCharacter { get; private set; }

    /// <summary>
    /// Sets which glyphs to prepare. Characters from index <paramref name="characterLimit"/> onwards are omitted.
    /// </summary>
    public void Configure(bool byCharacter, int characterLimit)
    {
        if (byCharacter == ByCharacter && characterLimit == this.characterLimit) return;

        Clear();
        ByCharacter = byCharacter;
        this.characterLimit = characterLimit;
    }

    /// <summary>Discards all glyphs. Call this when the text has been broken into new lines.</summary>
    public void Clear()
    {
        foreach (var piece in pieces) piece.Glyphs.Dispose();
        pieces.Clear();
        lines.Clear();
    }

    public ReadOnlySpan<TextPiece> Line(int index, ShapedText text, in TextLine line, float size)
    {
        while (lines.Count <= index) lines.Add((-1, 0));
        if (lines[index].Start < 0) lines[index] = AddPieces(text, line, size);

        var (start, count) = lines[index];
        return CollectionsMarshal.AsSpan(pieces).Slice(start, count);
    }

    (int Start, int Count) AddPieces(ShapedText text, in TextLine line, float size)
    {
        var start = pieces.Count;
        TextLines.Place(text, line, size, placed);

        var glyph = 0;
        while (glyph < placed.Count) glyph = AddPiece(text, line, size, glyph);
        return (start, pieces.Count - start);
    }

    /// <summary>
    /// Combines consecutive glyphs that can be drawn together into a piece. Returns the index after the last of them.
    /// </summary>
    int AddPiece(ShapedText text, in TextLine line, float size, int start)
    {
        var first = text.Glyphs[placed[start].Index];
        var style = text.Runs[first.Run].Style;
        var run = first.Run;

        var end = start;
        for (; end < placed.Count; end++)
        {
            var glyph = text.Glyphs[placed[end].Index];
            if (ByCharacter && glyph.Character != first.Character) break;

            if (glyph.Run != run)
            {
                if (!text.Runs[glyph.Run].Style.CanBeDrawnWith(style)) break;
                AddRun(text.Runs[run], size);
                run = glyph.Run;
            }
            if (glyph.Character >= characterLimit) continue;

            var em = text.Runs[run].Style.SizeIn(size);
            ids.Add(glyph.Id);
            points.Add(new(placed[end].X + glyph.X * em, glyph.Y * em));
        }
        AddRun(text.Runs[run], size);

        if (builder.Build() is { } glyphs)
        {
            var left = Math.Max(placed[start].X, 0);
            var right = end < placed.Count ? Math.Min(placed[end].X, line.Width) : line.Width;
            pieces.Add(new(glyphs, style, first.Character, left, right));
        }
        return end;
    }

    static void AddRun(in GlyphRun run, float size)
    {
        var pen = run.Font.Pen;
        pen.Size = run.Style.SizeIn(size);
        if (ids.Count > 0 && pen.Size > 0)
        {
            builder.AddPositionedRun(CollectionsMarshal.AsSpan(ids), pen, CollectionsMarshal.AsSpan(points));
        }
        ids.Clear();
        points.Clear();
    }
}
