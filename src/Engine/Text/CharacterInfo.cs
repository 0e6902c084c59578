using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Four corners in the units of a rectangle, with y pointing up.</summary>
public record struct Quad(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight);

/// <summary>The position of a character in a label, and whether it is visible. Spaces and line breaks have a position as well.</summary>
public record struct CharacterInfo(bool Visible, Quad Corners);

/// <summary>The corners and the colour with which a character will be drawn.</summary>
public struct CharacterQuad
{
    public Quad Corners;
    public Color Color;
}

/// <summary>
/// Moves, rotates, scales, skews or recolours the characters of a label before they are drawn; the index is that of the character. The
/// result is always a parallelogram, whose top right corner follows from the other three.
/// </summary>
public delegate void CharacterHook(Span<CharacterQuad> characters);
