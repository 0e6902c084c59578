using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Four corners in the units of a rectangle, y up.</summary>
public record struct Quad(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight);

/// <summary>Where a label has a character, and whether there is anything to see: blanks and line ends have a place too.</summary>
public record struct CharacterInfo(bool Visible, Quad Corners);

/// <summary>A character as it is about to be drawn.</summary>
public struct CharacterQuad
{
    public Quad Corners;
    public Color Color;
}

/// <summary>
/// May move, turn, scale, slant and colour each character before it is drawn; the index is the character's. A corner that leaves the
/// parallelogram is put back into it.
/// </summary>
public delegate void CharacterHook(Span<CharacterQuad> characters);
