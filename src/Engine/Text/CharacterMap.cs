using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>The positions of a label's characters within its rectangle.</summary>
sealed class CharacterMap
{
    static readonly List<PlacedGlyph> placed = [];

    readonly List<CharacterInfo> characters = [];

    public IReadOnlyList<CharacterInfo> Characters => characters;

    /// <summary>Returns the index of the first character whose box contains the point, or -1.</summary>
    public int At(float x, float y) => characters.FindIndex(character => Contains(character.Corners, x, y));

    public void Fill(ShapedText text, TextLines lines, float size, Area area, Align align)
    {
        CollectionsMarshal.SetCount(characters, text.Characters.Length);
        CollectionsMarshal.AsSpan(characters).Clear();

        foreach (var line in lines.Lines)
        {
            var corner = lines.Corner(line, area, align);
            var left = corner.Left + area.X;
            var top = area.Y + area.Height - corner.Top;
            var bottom = top + line.Top - line.Bottom;

            AddGlyphs(text, line, size, left, top, bottom);
            FillGaps(text, line, left, top, bottom);
        }
    }

    /// <summary>Gives each character of a line that has glyphs the box around them.</summary>
    void AddGlyphs(ShapedText text, in TextLine line, float size, float left, float top, float bottom)
    {
        var all = CollectionsMarshal.AsSpan(characters);
        TextLines.Place(text, line, size, placed);
        foreach (var (index, x) in placed)
        {
            var glyph = text.Glyphs[index];
            var width = glyph.Advance * TextLines.SizeOf(text, index, size);
            var hasInk = width > 0 && !char.IsWhiteSpace(text.Characters[glyph.Character]);

            ref var character = ref all[glyph.Character];
            var isFirstGlyph = character.Corners == default;
            var start = isFirstGlyph ? left + x : character.Corners.BottomLeft.X;
            var end = left + x + width;
            character = new(character.Visible || hasInk, Box(start, end, top, bottom));
        }
    }

    /// <summary>
    /// Gives the characters of a line without their own glyph, such as line breaks and the rest of a ligature, an empty
    /// box after the previous one.
    /// </summary>
    void FillGaps(ShapedText text, in TextLine line, float left, float top, float bottom)
    {
        var all = CollectionsMarshal.AsSpan(characters);
        var endsWithLineBreak = line.EndCharacter < all.Length && text.Characters[line.EndCharacter] == '\n';
        var end = endsWithLineBreak ? line.EndCharacter + 1 : line.EndCharacter;

        var edge = text.IsRightToLeft(line.FirstCharacter) ? left + line.Width : left;
        for (var i = line.FirstCharacter; i < end; i++)
        {
            ref var character = ref all[i];
            if (character.Corners == default) character.Corners = Box(edge, edge, top, bottom);
            else edge = text.ReadsLeftwards(i) ? character.Corners.BottomLeft.X : character.Corners.TopRight.X;
        }
    }

    static bool Contains(in Quad box, float x, float y) =>
        x >= box.BottomLeft.X && x < box.TopRight.X
        && y >= box.BottomLeft.Y && y < box.TopRight.Y;

    static Quad Box(float left, float right, float top, float bottom) =>
        new(new(left, bottom), new(left, top), new(right, top), new(right, bottom));
}
