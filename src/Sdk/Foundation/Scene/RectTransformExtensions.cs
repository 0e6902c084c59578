using System.Numerics;

namespace Zorvane.Scripts.Extensions;

/// <summary>Sets the distances between the edges of a rectangle and its anchors.</summary>
public static class RectTransformExtensions
{
    /// <summary>Makes the rectangle fill the area between its anchors, shifted by the offset.</summary>
    public static void SetOffsets(this Rectangle r, Vector2 offset)
    {
        r.OffsetMax = offset;
        r.OffsetMin = offset;
    }

    public static void SetLeftOffset(this Rectangle r, float left) => r.OffsetMin = r.OffsetMin with { X = left };
    public static void SetRightOffset(this Rectangle r, float right) => r.OffsetMax = r.OffsetMax with { X = -right };
    public static void SetTopOffset(this Rectangle r, float top) => r.OffsetMax = r.OffsetMax with { Y = -top };
    public static void SetBottomOffset(this Rectangle r, float bottom) => r.OffsetMin = r.OffsetMin with { Y = bottom };
}
