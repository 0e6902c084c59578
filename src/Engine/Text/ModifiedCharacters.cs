using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A label's characters after modification by a hook.</summary>
sealed class ModifiedCharacters
{
    IReadOnlyList<CharacterInfo> places = [];
    CharacterQuad[] characters = [];

    public void ApplyHook(CharacterHook hook, IReadOnlyList<CharacterInfo> places, ShapedText text, Color color)
    {
        this.places = places;
        if (characters.Length < places.Count) characters = new CharacterQuad[places.Count];

        for (var i = 0; i < places.Count; i++)
        {
            characters[i] = new() { Corners = places[i].Corners, Color = text.StyleAt(i).GetColor(color) };
        }
        hook(characters.AsSpan(0, places.Count));
    }

    public Color ColorOf(int character) => characters[character].Color;

    /// <summary>
    /// Returns the matrix that moves a character to its new corners, on a canvas with the origin at the upper left
    /// corner of the area and y pointing down.
    /// </summary>
    public SKMatrix GetTransform(int character, Area area)
    {
        var from = places[character].Corners;
        var to = characters[character].Corners;
        var size = from.TopRight - from.BottomLeft;
        if (from == to || size.X <= 0 || size.Y <= 0) return SKMatrix.Identity;

        // What a unit to the right and a unit upwards become, with y still pointing up.
        var right = (to.BottomRight - to.BottomLeft) / size.X;
        var up = (to.TopLeft - to.BottomLeft) / size.Y;

        var start = OnCanvas(from.BottomLeft, area);
        var end = OnCanvas(to.BottomLeft, area);
        return new(
            right.X, -up.X, end.X - right.X * start.X + up.X * start.Y,
            -right.Y, up.Y, end.Y + right.Y * start.X - up.Y * start.Y,
            0, 0, 1);
    }

    static Vector2 OnCanvas(Vector2 point, Area area) => new(point.X - area.X, area.Y + area.Height - point.Y);
}
