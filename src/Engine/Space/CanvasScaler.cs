using System.Numerics;

namespace Zorvane.Engine;

/// <summary>How many units wide the canvas on its object is, and between which shapes the picture stays.</summary>
public sealed class CanvasScaler : Component
{
    internal static readonly Vector2 DefaultReference = new(1080, 1920);
    internal const float DefaultNarrowest = 9f / 20, DefaultWidest = 3f / 4;

    Vector2 reference = DefaultReference;
    float narrowest = DefaultNarrowest, widest = DefaultWidest;

    /// <summary>The canvas is as wide as this; its height follows the picture's shape.</summary>
    public Vector2 Reference { get => reference; set => Write(ref reference, value); }
    /// <summary>The least width of the picture as a part of its height.</summary>
    public float Narrowest { get => narrowest; set => Write(ref narrowest, value); }
    /// <summary>The greatest width of the picture as a part of its height.</summary>
    public float Widest { get => widest; set => Write(ref widest, value); }

    protected internal override void CopyFrom(Component source)
    {
        var other = (CanvasScaler)source;
        (Reference, Narrowest, Widest) = (other.Reference, other.Narrowest, other.Widest);
    }

    static void Write<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        Rectangle.PictureChanged();
    }
}
