using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Draws the graphics on its object and its descendants. An outermost canvas fills the viewport. A nested canvas is
/// drawn at its place in the hierarchy, unless <see cref="OverrideSorting"/> is set.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>
    /// All graphics on active objects in enabled canvases, from bottom to top. Disabled graphics are included.
    /// </summary>
    public static IReadOnlyList<Graphic> DrawingOrder => CanvasOrder.Current;

    /// <summary>Returns the nearest canvas on the component's object or its ancestors, or null.</summary>
    public static Canvas? Of(Component c) => c.GetInParents<Canvas>();

    /// <summary>The outermost canvas among this object's ancestors, or this canvas itself if there is none.</summary>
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

    /// <summary>
    /// Whether a nested canvas is sorted among all canvases by its <see cref="SortingOrder"/> instead of being drawn at
    /// its place in the hierarchy.
    /// </summary>
    public bool OverrideSorting { get; set => Write(ref field, value); }

    /// <summary>
    /// Canvases with a higher order are drawn on top. Canvases with the same order are drawn in hierarchy order. For
    /// nested canvases, the order only counts if <see cref="OverrideSorting"/> is set.
    /// </summary>
    public int SortingOrder { get; set => Write(ref field, value); }

    protected internal override void OnEnabled() => CanvasOrder.Invalidate();
    protected internal override void OnDisabled() => CanvasOrder.Invalidate();

    protected internal override void CopyFrom(Component source)
    {
        var other = (Canvas)source;
        OverrideSorting = other.OverrideSorting;
        SortingOrder = other.SortingOrder;
    }

    /// <summary>
    /// Whether this is an outermost canvas, which fills the viewport. Outside the scene, only canvases with a scaler
    /// count as outermost, because any other canvas may later be placed inside another one.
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

    /// <summary>The size that the canvas has if it fills the viewport, in canvas units.</summary>
    internal Vector2 ViewportSize
    {
        get
        {
            var scaler = Scaler;
            var aspect = (float)Screen.Width / Screen.Height;
            var reference = scaler?.ReferenceSize ?? CanvasScaler.DefaultReferenceSize;
            var followsHeight = scaler is { FollowsHeight: true };
            return followsHeight ? new(reference.Y * aspect, reference.Y) : new(reference.X, reference.X / aspect);
        }
    }

    /// <summary>World units per canvas unit.</summary>
    internal float WorldScale => Screen.WorldHeight / ViewportSize.Y;

    CanvasScaler? Scaler => Object.Get<CanvasScaler>();

    static void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) CanvasOrder.Invalidate();
    }
}
