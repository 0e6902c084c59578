/*
 * Sets how far a rectangle's edges lie from its anchors: OffsetMin holds left and bottom,
 * OffsetMax right and top. The four edge setters replace one coordinate and keep the other, so
 * their order does not matter.
 */
using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Extensions;

/// <summary>Moves the edges of a rectangle against its anchors.</summary>
public static class RectTransformExtensions
{
    /// <summary>With zero the rectangle spans its anchors.</summary>
    public static void SetOffsets(this Rectangle rectangle, Vector2 offset) => rectangle.OffsetMin = rectangle.OffsetMax = offset;

    public static void SetLeftOffset(this Rectangle rectangle, float left) => rectangle.OffsetMin = rectangle.OffsetMin with { X = left };
    /// <summary>
    /// Positive values move the edge inwards, hence the sign: 20 stores -20 in OffsetMax.X, while
    /// SetLeftOffset(20) stores 20 in OffsetMin.X.
    /// </summary>
    public static void SetRightOffset(this Rectangle rectangle, float right) => rectangle.OffsetMax = rectangle.OffsetMax with { X = -right };
    public static void SetTopOffset(this Rectangle rectangle, float top) => rectangle.OffsetMax = rectangle.OffsetMax with { Y = -top };
    public static void SetBottomOffset(this Rectangle rectangle, float bottom) => rectangle.OffsetMin = rectangle.OffsetMin with { Y = bottom };
}
