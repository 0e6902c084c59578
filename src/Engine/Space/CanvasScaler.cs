using System.Numerics;

namespace Zorvane.Engine;

/// <summary>How many units wide or high the canvas on its object is, and between which shapes the picture stays.</summary>
public sealed class CanvasScaler : Component
{
    internal static readonly Vector2 DefaultReference = new(1080, 1920);
    internal const float DefaultNarrowest = 9f / 20, DefaultWidest = 3f / 4;

    /// <summary>The canvas is as wide as this; its height follows the picture's shape.</summary>
    public Vector2 Reference { get; set => Write(ref field, value); } = DefaultReference;
    /// <summary>The canvas is as high as the reference instead, and its width follows: so upright pages suit a wide picture.</summary>
    public bool FollowsHeight { get; set => Write(ref field, value); }
    /// <summary>The least width of the picture as a part of its height.</summary>
    public float Narrowest { get; set => Write(ref field, value); } = DefaultNarrowest;
    /// <summary>The greatest width of the picture as a part of its height.</summary>
    public float Widest { get; set => Write(ref field, value); } = DefaultWidest;

    protected internal override void CopyFrom(Component source)
    {
        var other = (CanvasScaler)source;
        (Reference, FollowsHeight, Narrowest, Widest) = (other.Reference, other.FollowsHeight, other.Narrowest, other.Widest);
    }

    static void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Rectangle.PictureChanged();
    }
}
