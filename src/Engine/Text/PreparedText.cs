using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Glyphs that are drawn together. Character is the index of the first character. If the glyphs belong to a link, they
/// are underlined from Left to Right, measured from the left edge of the line.
/// </summary>
readonly record struct TextPiece(SKTextBlob Glyphs, TextStyle Style, int Character, float Left, float Right);

/// <summary>A label's glyphs, prepared for drawing. Each line is prepared when it is first drawn.</summary>
sealed class PreparedText
{
    // Reused whenever a line is prepared: its glyphs, and the glyphs of the run that is being built.
    static readonly SKTextBlobBuilder builder = new();
    static readonly List<PlacedGlyph> placed = [];
    static readonly List<ushort> runIds = [];
    static readonly List<SKPoint> runPoints = [];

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

    /// <summary>Returns the pieces of a line. They are valid until the next call.</summary>
    public ReadOnlySpan<TextPiece> GetPieces(int lineIndex, ShapedText text, in TextLine line, float size)
    {
        while (lines.Count <= lineIndex) lines.Add((-1, 0));
        if (lines[lineIndex].Start < 0) lines[lineIndex] = AddPieces(text, line, size);

        var (start, count) = lines[lineIndex];
        return CollectionsMarshal.AsSpan(pieces).Slice(start, count);
    }

    (int Start, int Count) AddPieces(ShapedText text, in TextLine line, float size)
    {
        var start = pieces.Count;
        TextLines.Place(text, line, size, placed);

        var next = 0;
        while (next < placed.Count) next = AddPiece(text, line, size, next);
        return (start, pieces.Count - start);
    }

    /// <summary>
    /// Combines the following glyphs into a piece, as far as they can be drawn together. Returns the index after the
    /// last of them.
    /// </summary>
    int AddPiece(ShapedText text, in TextLine line, float size, int start)
    {
        var first = text.Glyphs[placed[start].Index];
        var style = text.Runs[first.Run].Style;
        var run = first.Run;

        int end;
        for (end = start; end < placed.Count; end++)
        {
            var glyph = text.Glyphs[placed[end].Index];
            if (ByCharacter && glyph.Character != first.Character) break;

            if (glyph.Run != run)
            {
                if (!text.Runs[glyph.Run].Style.CanBeDrawnWith(style)) break;
                BuildRun(text.Runs[run], size);
                run = glyph.Run;
            }
            if (glyph.Character >= characterLimit) continue;

            var em = text.Runs[run].Style.SizeIn(size);
            runIds.Add(glyph.Id);
            runPoints.Add(new(placed[end].X + glyph.X * em, glyph.Y * em));
        }
        BuildRun(text.Runs[run], size);

        if (builder.Build() is { } glyphs)
        {
            // Spaces that hang over the edges of the line are not underlined.
            var left = Math.Max(placed[start].X, 0);
            var right = end < placed.Count ? Math.Min(placed[end].X, line.Width) : line.Width;
            pieces.Add(new(glyphs, style, first.Character, left, right));
        }
        return end;
    }

    /// <summary>Passes the collected glyphs to the builder.</summary>
    static void BuildRun(in GlyphRun run, float size)
    {
        var pen = run.Font.Pen;
        pen.Size = run.Style.SizeIn(size);
        if (runIds.Count > 0 && pen.Size > 0)
        {
            builder.AddPositionedRun(CollectionsMarshal.AsSpan(runIds), pen, CollectionsMarshal.AsSpan(runPoints));
        }
        runIds.Clear();
        runPoints.Clear();
    }
}
