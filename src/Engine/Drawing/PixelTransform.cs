using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A rectangle's position in the viewport. Its matrix converts canvas units to pixels. These units are measured from
/// the rectangle's upper left corner, with y pointing down.
/// </summary>
struct PixelTransform
{
    public SKMatrix Matrix;
    /// <summary>The rectangle in its own units, with the pivot at the origin.</summary>
    public Area Local;

    int version;
    int resizes;

    /// <summary>
    /// Whether the rectangle can be drawn as sharp as at rest, because the last update left it unchanged or moved it by
    /// whole pixels. This keeps scrolling lists sharp. Also true after the first update.
    /// </summary>
    public bool IsStill { get; private set; }
    /// <summary>
    /// Whether there has been more than one update. After the first, <see cref="IsStill"/> is true although the
    /// rectangle may be moving.
    /// </summary>
    public bool IsSettled { get; private set; }

    /// <summary>
    /// Whether the viewport or its margins were resized between the last two updates. Also true after the first update.
    /// </summary>
    public bool HasViewportResized { get; private set; }

    public readonly float Width => Local.Width;
    public readonly float Height => Local.Height;
    /// <summary>Whether the rectangle is invisible because it is scaled to zero or seen edge-on.</summary>
    public readonly bool IsFlat => Matrix.ScaleX * Matrix.ScaleY == Matrix.SkewX * Matrix.SkewY;
    /// <summary>Whether the rectangle appears neither rotated nor mirrored nor flat.</summary>
    public readonly bool IsAxisAligned => Matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };

    public readonly float ScaleX => IsAxisAligned ? Matrix.ScaleX : Length(Matrix.ScaleX, Matrix.SkewY);
    public readonly float ScaleY => IsAxisAligned ? Matrix.ScaleY : Length(Matrix.ScaleY, Matrix.SkewX);

    /// <summary>
    /// Converts an area from canvas units to pixels. Returns the bounding box if the area is rotated.
    /// </summary>
    public readonly SKRect ToPixels(SKRect area)
    {
        var x = area.MidX * Matrix.ScaleX + area.MidY * Matrix.SkewX + Matrix.TransX;
        var y = area.MidX * Matrix.SkewY + area.MidY * Matrix.ScaleY + Matrix.TransY;
        var reachX = (area.Width * MathF.Abs(Matrix.ScaleX) + area.Height * MathF.Abs(Matrix.SkewX)) / 2;
        var reachY = (area.Width * MathF.Abs(Matrix.SkewY) + area.Height * MathF.Abs(Matrix.ScaleY)) / 2;
        return new(x - reachX, y - reachY, x + reachX, y + reachY);
    }

    /// <summary>Updates the transform. Returns whether it has changed since the previous update.</summary>
    public bool Update(Rectangle rectangle)
    {
        var newVersion = rectangle.Version;
        var isFirst = version == 0;
        IsSettled = !isFirst;
        HasViewportResized = resizes != Drawing.ResizeCount;
        resizes = Drawing.ResizeCount;
        if (version == newVersion && !HasViewportResized)
        {
            IsStill = true;
            return false;
        }

        version = newVersion;
        var local = rectangle.Local;
        var matrix = ToPixelMatrix(rectangle.LocalToWorld, local);
        if (matrix == Matrix && local == Local)
        {
            IsStill = true;
            return false;
        }

        IsStill = isFirst || (Local == local && IsWholePixelsAway(matrix));
        Matrix = matrix;
        Local = local;
        return true;
    }

    /// <summary>Returns the value of <see cref="Matrix"/> for a rectangle.</summary>
    static SKMatrix ToPixelMatrix(in Matrix4x4 world, Area local)
    {
        var left = local.X;
        var top = local.Y + local.Height;
        var unit = Screen.Height / Screen.WorldHeight;

        // The position of the rectangle's upper left corner, in world units from the middle of the viewport.
        var x = world.M11 * left + world.M21 * top + world.M41;
        var y = world.M12 * left + world.M22 * top + world.M42;
        return new(
            unit * world.M11, -unit * world.M21, unit * x + Screen.Width / 2f,
            -unit * world.M12, unit * world.M22, Screen.Height / 2f - unit * y,
            0, 0, 1);
    }

    readonly bool IsWholePixelsAway(in SKMatrix other) =>
        IsWhole(other.TransX - Matrix.TransX) && IsWhole(other.TransY - Matrix.TransY)
        && other with { TransX = 0, TransY = 0 } == Matrix with { TransX = 0, TransY = 0 };

    static bool IsWhole(float distance) => MathF.Abs(distance - MathF.Round(distance)) < 0.01f;

    static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);
}
