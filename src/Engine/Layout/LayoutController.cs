using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Base class of components that set sizes and positions in the layout pass, whenever something they depend on has
/// changed.
/// </summary>
public abstract class LayoutController : Component
{
    Vector2 lastBasis = new(float.NaN);
    bool isDirty = true;
    bool wasPlacedByGroup;

    private protected LayoutController() { }

    internal void MarkDirty() => isDirty = true;

    /// <summary>
    /// Requests a new layout if a group has started or stopped placing the object, because fitters have no effect on
    /// objects that a group places.
    /// </summary>
    internal virtual void TreeChanged()
    {
        if (wasPlacedByGroup == IsPlacedByGroup) return;

        wasPlacedByGroup = !wasPlacedByGroup;
        Layout.Invalidate(Object);
    }

    /// <summary>
    /// Runs <see cref="Arrange"/> for one axis if necessary, and returns whether it was necessary. If the widths are
    /// arranged, so are the heights.
    /// </summary>
    internal bool ArrangeIfNeeded(Axis axis)
    {
        if (!Enabled || IsDestroyed) return false;

        var i = (int)axis;
        if (!isDirty && Basis[i] == lastBasis[i]) return false;

        isDirty = axis == Axis.Horizontal;   // the heights may depend on the new widths
        try { Arrange(axis); }
        catch (Exception e) { Log.Exception(e); }
        lastBasis[i] = Basis[i];
        return true;
    }

    /// <summary>The size whose changes make it necessary to run <see cref="Arrange"/> again.</summary>
    private protected virtual Vector2 Basis => Rectangle.Size;

    private protected abstract void Arrange(Axis axis);

    /// <summary>Whether a layout group places this object and therefore determines its size.</summary>
    private protected bool IsPlacedByGroup =>
        Object.Parent?.Get<LayoutGroup>() is { Enabled: true }
        && Object.Get<LayoutElement>() is not { Enabled: true, Ignored: true };

    private protected void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Layout.Invalidate(Object);
    }

    protected internal override void OnEnabled() => Layout.Invalidate(Object);
    protected internal override void OnDisabled() => Layout.Invalidate(Object);
}
