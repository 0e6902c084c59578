using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Defines the size of an outermost canvas on the same object, in canvas units, and the range of aspect ratios that the
/// viewport can have. If a scene has several scalers, only one of them determines that range.
/// </summary>
public sealed class CanvasScaler : Component
{
    internal static readonly Vector2 DefaultReferenceSize = new(1080, 1920);
    internal const float DefaultMinAspect = 9f / 20;
    internal const float DefaultMaxAspect = 3f / 4;

    /// <summary>
    /// The reference size. The canvas has the same width; its height follows from the viewport's aspect ratio.
    /// </summary>
    public Vector2 ReferenceSize { get; set => Write(ref field, value); } = DefaultReferenceSize;
    /// <summary>
    /// Whether the canvas takes its height from the reference size instead, so that its width follows from the aspect
    /// ratio. This fits portrait screens into a wide viewport.
    /// </summary>
    public bool FollowsHeight { get; set => Write(ref field, value); }
    /// <summary>The viewport's minimum aspect ratio (width divided by height).</summary>
    public float MinAspect { get; set => Write(ref field, value); } = DefaultMinAspect;
    /// <summary>The viewport's maximum aspect ratio (width divided by height).</summary>
    public float MaxAspect { get; set => Write(ref field, value); } = DefaultMaxAspect;

    protected internal override void CopyFrom(Component source)
    {
        var other = (CanvasScaler)source;
        ReferenceSize = other.ReferenceSize;
        FollowsHeight = other.FollowsHeight;
        MinAspect = other.MinAspect;
        MaxAspect = other.MaxAspect;
    }

    static void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Rectangle.OnViewportChanged();
    }
}
