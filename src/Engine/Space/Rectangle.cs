using System.Numerics;

namespace Zorvane.Engine;

/// <summary>The position and size of a scene object, relative to its parent and in the world.</summary>
public sealed partial class Rectangle
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 position;
    Vector2 sizeDelta;
    float depth;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;

    /// <summary>The size at the last call of <see cref="DetectResize"/>.</summary>
    Vector2 reportedSize;

    internal Rectangle(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public Rectangle? Parent => Object.Parent?.Rectangle;

    /// <summary>Whether the object is not part of the user interface. Layout groups skip it.</summary>
    public bool IsNonVisual { get; set; }

    /// <summary>
    /// The lower left corner of the area that the rectangle is anchored to, relative to the parent (0 to 1).
    /// </summary>
    public Vector2 AnchorMin { get => anchorMin; set => WriteSize(ref anchorMin, value); }

    /// <summary>
    /// The upper right corner of the area that the rectangle is anchored to, relative to the parent (0 to 1).
    /// </summary>
    public Vector2 AnchorMax { get => anchorMax; set => WriteSize(ref anchorMax, value); }

    /// <summary>
    /// The reference point for position, rotation and scale, relative to the rectangle's size (0 to 1).
    /// </summary>
    public Vector2 Pivot { get => pivot; set => Write(ref pivot, value); }

    /// <summary>
    /// The offset of the pivot from the corresponding point in the area between the anchors. For a centred pivot, that
    /// is the centre of this area.
    /// </summary>
    public Vector2 AnchoredPosition { get => position; set => Write(ref position, value); }

    /// <summary>How much larger the rectangle is than the area between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => ViewportCanvas?.ViewportSize ?? sizeDelta;
        set => WriteSize(ref sizeDelta, value);
    }

    public Vector2 Size
    {
        get
        {
            if (ViewportCanvas is { } canvas) return canvas.ViewportSize;
            if (anchorMin == anchorMax) return sizeDelta;
            return (anchorMax - anchorMin) * ParentSize + sizeDelta;
        }
    }

    /// <summary>The rectangle in its own units, with the pivot at (0, 0).</summary>
    public Area Local
    {
        get
        {
            var size = Size;
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The offset of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => position - SizeDelta * pivot;
        set
        {
            var by = value - OffsetMin;
            SizeDelta -= by;
            AnchoredPosition += by * (Vector2.One - pivot);
        }
    }

    /// <summary>
    /// The offset of the upper right corner from the upper right anchor. It is negative for an inset.
    /// </summary>
    public Vector2 OffsetMax
    {
        get => position + SizeDelta * (Vector2.One - pivot);
        set
        {
            var by = value - OffsetMax;
            SizeDelta += by;
            AnchoredPosition += by * pivot;
        }
    }

    /// <summary>The position of the pivot relative to the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get
        {
            if (ViewportCanvas is not { } canvas) return new(AnchorPoint + position, depth);

            var offsetFromCenter = (pivot - new Vector2(0.5f)) * canvas.ViewportSize;
            return new(offsetFromCenter * canvas.WorldScale, 0);
        }
        set
        {
            Write(ref depth, value.Z);
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    public Vector3 LocalScale
    {
        get => ViewportCanvas is { } canvas ? new(canvas.WorldScale) : scale;
        set => Write(ref scale, value);
    }

    public Quaternion LocalRotation { get => rotation; set => Write(ref rotation, value); }

    /// <summary>
    /// The counter-clockwise rotation in the screen plane, in degrees. The getter returns a value from -180 to 180.
    /// </summary>
    public float RotationZ
    {
        get
        {
            var sin = 2 * (rotation.W * rotation.Z + rotation.X * rotation.Y);
            var cos = 1 - 2 * (rotation.Y * rotation.Y + rotation.Z * rotation.Z);
            return float.RadiansToDegrees(MathF.Atan2(sin, cos));
        }
        set
        {
            // Remove full turns, so that a rotation by 360 degrees ends exactly upright.
            var angle = float.DegreesToRadians(MathF.IEEERemainder(value, 360));
            LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        }
    }

    Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    /// <summary>The pivot's position relative to the parent's pivot when the anchored position is zero.</summary>
    Vector2 AnchorPoint
    {
        get
        {
            if (Parent is not { } parent) return Vector2.Zero;

            var anchor = anchorMin + (anchorMax - anchorMin) * pivot;
            return parent.Size * (anchor - parent.pivot);
        }
    }

    /// <summary>Sets the size along one axis without changing the anchors.</summary>
    public void SetSize(Axis axis, float value)
    {
        var i = (int)axis;
        var sizeBetweenAnchors = anchorMin[i] == anchorMax[i] ? 0 : (anchorMax[i] - anchorMin[i]) * ParentSize[i];
        var newDelta = sizeDelta;
        newDelta[i] = value - sizeBetweenAnchors;
        SizeDelta = newDelta;
    }

    /// <summary>Sets the size and position along one axis, measured from the parent's left or upper edge.</summary>
    internal void Place(Axis axis, float inset, float length)
    {
        var i = (int)axis;
        var isHorizontal = axis == Axis.Horizontal;
        var edge = isHorizontal ? 0 : 1;
        var offset = isHorizontal ? inset + length * pivot.X : -inset - length * (1 - pivot.Y);

        var isAtEdge = anchorMin[i] == edge && anchorMax[i] == edge;
        if (isAtEdge && sizeDelta[i] == length && position[i] == offset) return;

        anchorMin[i] = edge;
        anchorMax[i] = edge;
        sizeDelta[i] = length;
        position[i] = offset;
        MarkChanged();
    }

    /// <summary>Returns whether the size has changed since the last call.</summary>
    internal bool DetectResize()
    {
        var size = Size;
        if (size == reportedSize) return false;

        reportedSize = size;
        return true;
    }

    internal void CopyFrom(Rectangle source)
    {
        IsNonVisual = source.IsNonVisual;
        anchorMin = source.anchorMin;
        anchorMax = source.anchorMax;
        pivot = source.pivot;
        position = source.position;
        sizeDelta = source.sizeDelta;
        depth = source.depth;
        rotation = source.rotation;
        scale = source.scale;
        MarkChanged();
    }

    void Write<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        MarkChanged();
    }

    void WriteSize(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkChanged();
        Layout.Invalidate(Object);
    }
}
