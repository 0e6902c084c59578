using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Base class of components that set sizes and positions in the layout pass, whenever something they depend on has
/// changed.
/// </summary>
public abstract class LayoutController : Component
{
    /// <summary>The <see cref="ObservedSize"/> after the last call of <see cref="Arrange"/>, NaN before that.</summary>
    Vector2 arrangedSize = new(float.NaN);
    bool isDirty = true;
    bool wasPlacedByGroup;

    private protected LayoutController() { }

    internal void MarkDirty() => isDirty = true;

    /// <summary>
    /// Called when the hierarchy has changed. If a group has started or stopped placing the object, a new layout is
    /// needed, because fitters have no effect on objects that a group places.
    /// </summary>
    internal virtual void OnTreeChanged()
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
        if (!isDirty && ObservedSize[i] == arrangedSize[i]) return false;

        isDirty = axis == Axis.Horizontal;   // the heights may depend on the new widths
        try { Arrange(axis); }
        catch (Exception e) { Log.Exception(e); }
        arrangedSize[i] = ObservedSize[i];
        return true;
    }

    /// <summary>The size whose changes make it necessary to run <see cref="Arrange"/> again.</summary>
    private protected virtual Vector2 ObservedSize => Rectangle.Size;

    /// <summary>Sets the sizes and positions that this component controls, along one axis.</summary>
    private protected abstract void Arrange(Axis axis);

    /// <summary>Whether a layout group places this object and therefore determines its size.</summary>
    private protected bool IsPlacedByGroup =>
        Object.Parent?.Get<LayoutGroup>() is { Enabled: true }
        && Object.Get<LayoutElement>() is not { Enabled: true, Ignored: true };

    /// <summary>Sets the backing field of a property, and requests a new layout if the value has changed.</summary>
    private protected void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Layout.Invalidate(Object);
    }

    protected internal override void OnEnabled() => Layout.Invalidate(Object);
    protected internal override void OnDisabled() => Layout.Invalidate(Object);
}
