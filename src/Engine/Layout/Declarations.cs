// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Two paddings with equal sides compare as equal, and the default has 0 on all sides. As this is a
/// struct, a property returns a copy: to change one side of a group's padding, assign a whole new
/// value.
/// </summary>
public record struct Padding(int Left, int Right, int Top, int Bottom);
public sealed class LayoutElement : Component
{
    /// <summary>
    /// In ILayoutSize a negative size means no request, and these start at -1 in the same way. By
    /// that rule 0 is different from unset: it asks for a size of zero.
    /// </summary>
    public float MinWidth { get; set; } = -1; public float MinHeight { get; set; } = -1; public float PreferredWidth { get; set; } = -1; public float PreferredHeight { get; set; } = -1;
    public float FlexibleWidth { get; set; } = -1; public float FlexibleHeight { get; set; } = -1; public bool Ignored { get; set; }
}
/// <summary>
/// Implementing this also affects how far a change spreads: Layout.Invalidate continues from a
/// parent to its own parent only if the former has such a component that is not a Graphic.
/// </summary>
public interface ILayoutSize { float Min(Axis axis); float Preferred(Axis axis); float Flexible(Axis axis); }
public abstract class LayoutGroup : Component, ILayoutSize
{
    public Padding Padding { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Spacing { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Align Align { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public IReadOnlyList<Rectangle> Children => throw new NotImplementedException();
    public abstract void LayoutAxis(Axis axis); public virtual float Min(Axis axis) => throw new NotImplementedException(); public virtual float Preferred(Axis axis) => throw new NotImplementedException(); public virtual float Flexible(Axis axis) => throw new NotImplementedException();
}
public class HorizontalGroup : LayoutGroup { public bool Stretch { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public override void LayoutAxis(Axis axis) => throw new NotImplementedException(); }
public class VerticalGroup : LayoutGroup { public bool Stretch { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public override void LayoutAxis(Axis axis) => throw new NotImplementedException(); }
public class GridGroup : LayoutGroup { public Vector2 CellSize { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public int Columns { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public override void LayoutAxis(Axis axis) => throw new NotImplementedException(); }
public sealed class SizeFitter : Component { public bool Width { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Height { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } }
public sealed class AspectFitter : Component { public float Ratio { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } }
public static class Layout { public static void UpdateCanvases() { } public static void RebuildNow(Rectangle rectangle) => throw new NotImplementedException(); }
/// <summary>
/// PointerRouter finds this component by searching upwards from the object that was hit, so a drag
/// or wheel turn that starts on a child arrives here unless a nearer object handles it. If the
/// child had received the press, it gets its pointer-up before the drag begins, and no click
/// follows.
/// </summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    public Rectangle? Content, Viewport; public bool Horizontal { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Vertical { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Inertia { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// The event object is created with the component and cannot be replaced, so subscribers stay
    /// attached to the same instance.
    /// </summary>
    public Vector2 Velocity { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector2 NormalizedPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float VerticalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public readonly WiredEvent<Vector2> Changed = new();
    /// <summary>
    /// PointerRouter sends the begin once the pointer is at least the drag threshold away from the
    /// press position, and the first OnDrag directly after it in the same step. The end is sent
    /// only if a drag had begun. All handlers share one event instance that changes later, so copy
    /// values out of it; its Wheel is reset right after OnWheel.
    /// </summary>
    public virtual void OnBeginDrag(PointerEvent e) => throw new NotImplementedException(); public virtual void OnDrag(PointerEvent e) => throw new NotImplementedException(); public virtual void OnEndDrag(PointerEvent e) => throw new NotImplementedException(); public virtual void OnWheel(PointerEvent e) => throw new NotImplementedException();
}
