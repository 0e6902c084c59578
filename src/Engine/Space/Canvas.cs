using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Makes the graphics below it visible. The topmost canvas fills the viewport; a nested one is drawn in place, or sorted by its own order
/// if <see cref="OverrideSorting"/> is set.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The graphics of all active objects below canvases, from bottom to top. Disabled graphics are included.</summary>
    public static IReadOnlyList<Graphic> DrawingOrder => CanvasOrder.Current;

    /// <summary>Returns the nearest canvas on the component's object or above it, or null.</summary>
    public static Canvas? Of(Component c) => c.GetInParents<Canvas>();

    /// <summary>The topmost canvas above this one, or this one itself.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            for (var o = Object.Parent; o is not null; o = o.Parent) root = o.Get<Canvas>() ?? root;
            return root;
        }
    }

    public Vector2 Size => Rectangle.Size;

    /// <summary>The viewport in pixels. It is the same for all canvases.</summary>
    public Area PixelArea => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>Whether this canvas is sorted among all canvases instead of being drawn in place.</summary>
    public bool OverrideSorting { get; set { if (Replace(ref field, value)) CanvasOrder.Invalidate(); } }

    /// <summary>Canvases with a higher order are drawn on top. Equal ones follow the order of the hierarchy.</summary>
    public int SortingOrder { get; set { if (Replace(ref field, value)) CanvasOrder.Invalidate(); } }

    protected internal override void OnEnabled() => CanvasOrder.Invalidate();
    protected internal override void OnDisabled() => CanvasOrder.Invalidate();

    protected internal override void CopyFrom(Component source)
    {
        var other = (Canvas)source;
        (OverrideSorting, SortingOrder) = (other.OverrideSorting, other.SortingOrder);
    }

    /// <summary>
    /// Whether this is the topmost canvas of the scene. In a detached tree, only a scaler distinguishes it from a canvas that will be drawn
    /// in place.
    /// </summary>
    internal bool FillsViewport
    {
        get
        {
            var top = Object;
            while (top.Parent is { } parent)
            {
                top = parent;
                if (top.Get<Canvas>() is not null) return false;
            }
            return top == Scene.Root || Scaler is not null;
        }
    }

    /// <summary>The size of the canvas that fills the viewport, in canvas units.</summary>
    internal Vector2 ViewportSize
    {
        get
        {
            var (scaler, shape) = (Scaler, (float)Screen.Width / Screen.Height);
            var reference = scaler?.Reference ?? CanvasScaler.DefaultReference;
            return scaler is { FollowsHeight: true } ? new(reference.Y * shape, reference.Y) : new(reference.X, reference.X / shape);
        }
    }

    /// <summary>World units per canvas unit.</summary>
    internal float WorldScale => Screen.WorldHeight / ViewportSize.Y;

    CanvasScaler? Scaler => Object.Get<CanvasScaler>();
}
