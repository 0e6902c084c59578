using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Lets the graphics below it be seen. The topmost canvas fills the picture; one below another draws in place, or by its own
/// order when <see cref="OverrideSorting"/> is on.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The graphics of all active objects below canvases, the lowest first; disabled graphics are among them.</summary>
    public static IReadOnlyList<Graphic> DrawingOrder => CanvasOrder.Current;

    /// <summary>The nearest canvas on the component's object or above it.</summary>
    public static Canvas? Of(Component c) => c.GetInParents<Canvas>();

    /// <summary>The topmost canvas above this one, or itself.</summary>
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

    /// <summary>The picture in pixels, whichever canvas is asked.</summary>
    public Area PixelArea => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>Sorts this canvas among all canvases instead of drawing it in place.</summary>
    public bool OverrideSorting { get; set { if (Replace(ref field, value)) CanvasOrder.Invalidate(); } }

    /// <summary>Higher ones lie on top; equal ones lie as the hierarchy says.</summary>
    public int SortingOrder { get; set { if (Replace(ref field, value)) CanvasOrder.Invalidate(); } }

    protected internal override void OnEnabled() => CanvasOrder.Invalidate();
    protected internal override void OnDisabled() => CanvasOrder.Invalidate();

    protected internal override void CopyFrom(Component source)
    {
        var other = (Canvas)source;
        (OverrideSorting, SortingOrder) = (other.OverrideSorting, other.SortingOrder);
    }

    /// <summary>
    /// True for the topmost canvas of the scene. In a detached tree only a scaler tells it from a canvas that will draw in place.
    /// </summary>
    internal bool FillsPicture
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

    /// <summary>The size of the canvas that fills the picture, in its own units.</summary>
    internal Vector2 PictureSize
    {
        get
        {
            var (scaler, shape) = (Scaler, (float)Screen.Width / Screen.Height);
            var reference = scaler?.Reference ?? CanvasScaler.DefaultReference;
            return scaler is { FollowsHeight: true } ? new(reference.Y * shape, reference.Y) : new(reference.X, reference.X / shape);
        }
    }

    /// <summary>World units per canvas unit.</summary>
    internal float WorldScale => Screen.WorldHeight / PictureSize.Y;

    CanvasScaler? Scaler => Object.Get<CanvasScaler>();
}
