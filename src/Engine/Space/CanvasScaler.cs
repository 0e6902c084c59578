using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Sets the size of the canvas on its object in canvas units, and the range of aspect ratios that the viewport can have.</summary>
public sealed class CanvasScaler : Component
{
    internal static readonly Vector2 DefaultReference = new(1080, 1920);
    internal const float DefaultMinAspect = 9f / 20, DefaultMaxAspect = 3f / 4;

    /// <summary>The canvas is as wide as this; its height follows from the viewport's aspect ratio.</summary>
    public Vector2 Reference { get; set => Write(ref field, value); } = DefaultReference;
    /// <summary>
    /// Whether the canvas is as high as the reference instead, and its width follows. This makes portrait screens suit a wide viewport.
    /// </summary>
    public bool FollowsHeight { get; set => Write(ref field, value); }
    /// <summary>The smallest width of the viewport as a fraction of its height.</summary>
    public float MinAspect { get; set => Write(ref field, value); } = DefaultMinAspect;
    /// <summary>The largest width of the viewport as a fraction of its height.</summary>
    public float MaxAspect { get; set => Write(ref field, value); } = DefaultMaxAspect;

    protected internal override void CopyFrom(Component source)
    {
        var other = (CanvasScaler)source;
        (Reference, FollowsHeight, MinAspect, MaxAspect) = (other.Reference, other.FollowsHeight, other.MinAspect, other.MaxAspect);
    }

    static void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Rectangle.OnViewportChanged();
    }
}
