using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>The positions of a label's characters within its rectangle.</summary>
sealed class CharacterMap
{
    static readonly List<PlacedGlyph> placed = [];

    readonly List<CharacterInfo> characters = [];

    public IReadOnlyList<CharacterInfo> Characters => characters;

    /// <summary>Returns the index of the first character whose box contains the point, or -1.</summary>
    public int At(float x, float y) =>
        characters.FindIndex(c =>
            x >= c.Corners.BottomLeft.X && x < c.Corners.TopRight.X && y >= c.Corners.BottomLeft.Y && y < c.Corners.TopRight.Y);

    public void Fill(ShapedText text, TextLines lines, float size, Area area, Align align)
    {
        CollectionsMarshal.SetCount(characters, text.Characters.Length);
        var all = CollectionsMarshal.AsSpan(characters);
        all.Clear();
        foreach (var line in lines.Lines)
        {
            var (left, top) = lines.Corner(line, area, align);
            left += area.X;
            top = area.Y + area.Height - top;
            var bottom = top + line.Top - line.Bottom;
            TextLines.Place(text, line, size, placed);
            foreach (var (index, x) in placed)
            {
                var glyph = text.Glyphs[index];
                var width = glyph.Advance * TextLines.SizeOf(text, index, size);
                ref var character = ref all[glyph.Character];
                var before = character.Corners;
                var start = before == default ? left + x : before.BottomLeft.X;
                var isVisible = character.Visible || (width > 0 && !char.IsWhiteSpace(text.Characters[glyph.Character]));
                character = new(isVisible, Box(start, left + x + width, top, bottom));
            }
            // Characters without their own glyph, such as line breaks and the rest of a ligature, get an empty box
            // after the previous one.
            var edge = text.IsRightToLeft(line.FirstCharacter) ? left + line.Width : left;
            for (var i = line.FirstCharacter; i <= line.EndCharacter && i < all.Length; i++)
            {
                if (i == line.EndCharacter && text.Characters[i] != '\n') break;
                if (all[i].Corners == default) all[i].Corners = Box(edge, edge, top, bottom);
                else edge = text.ReadsLeftwards(i) ? all[i].Corners.BottomLeft.X : all[i].Corners.TopRight.X;
            }
        }
    }

    static Quad Box(float left, float right, float top, float bottom) =>
        new(new(left, bottom), new(left, top), new(right, top), new(right, bottom));
}
