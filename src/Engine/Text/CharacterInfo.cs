using System.Numerics;

namespace Zorvane.Engine;

/// <summary>The corners of a character's box, in the label's local coordinates with y pointing up.</summary>
public record struct Quad(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight);

/// <summary>
/// A character's position in a label, and whether it has a visible glyph. Spaces and line breaks also have a position.
/// </summary>
public record struct CharacterInfo(bool Visible, Quad Corners);

/// <summary>A character's corners, and the colour that tints the letter, its outline and its shadow.</summary>
public struct CharacterQuad
{
    public Quad Corners;
    public Color Color;
}

/// <summary>
/// Moves, rotates, scales, skews or recolours a label's characters before they are drawn. The span holds one element
/// per character. The top right corner is ignored, because characters are always drawn as parallelograms, which the
/// other three corners define.
/// </summary>
public delegate void CharacterHook(Span<CharacterQuad> characters);
