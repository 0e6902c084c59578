using System.Numerics;

namespace Zorvane.Engine;

/// <summary>A component that sets sizes and places in the layout pass, when something that they follow from has changed.</summary>
public abstract class LayoutController : Component
{
    Vector2 settled = new(float.NaN);
    bool asked = true, widthsChanged, wasPlacedByGroup;

    private protected LayoutController() { }

    internal void Ask() => asked = true;

    /// <summary>A fitter sleeps while a group places its object, and wakes when none does any more.</summary>
    internal virtual void TreeChanged()
    {
        if (wasPlacedByGroup == IsPlacedByGroup) return;
        wasPlacedByGroup = !wasPlacedByGroup;
        Layout.Invalidate(Object);
    }

    /// <summary>Does one axis if that is needed; widths always come before heights.</summary>
    internal bool Settle(Axis axis)
    {
        if (!Enabled || IsDestroyed) return false;
        var i = (int)axis;
        if (!asked && !widthsChanged && Basis[i] == settled[i]) return false;
        if (axis == Axis.Vertical) asked = widthsChanged = false;
        else widthsChanged = true;
        try { Arrange(axis); }
        catch (Exception e) { Log.Exception(e); }
        settled[i] = Basis[i];
        return true;
    }

    /// <summary>The size that the arrangement was made for: another one calls for a new arrangement.</summary>
    private protected virtual Vector2 Basis => Rectangle.Size;

    private protected abstract void Arrange(Axis axis);

    /// <summary>True when a group above places this object, and so has the last word about its size.</summary>
    private protected bool IsPlacedByGroup =>
        Object.Parent?.Get<LayoutGroup>() is { Enabled: true } && Object.Get<LayoutElement>() is not { Enabled: true, Ignored: true };

    private protected void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Layout.Invalidate(Object);
    }

    protected internal override void OnEnabled() => Layout.Invalidate(Object);
    protected internal override void OnDisabled() => Layout.Invalidate(Object);
}
