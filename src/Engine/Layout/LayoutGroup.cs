using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>Base class of components that arrange the children of their object.</summary>
public abstract class LayoutGroup : LayoutController, ILayoutSize
{
    readonly List<Rectangle> children = [];
    int listedVersion = -1;

    public Padding Padding { get; set => Write(ref field, value); }
    public float Spacing { get; set => Write(ref field, value); }
    /// <summary>How the children are aligned within the group.</summary>
    public Align Align { get; set => Write(ref field, value); }

    /// <summary>
    /// The children that take part in the layout. Inactive, destroyed, ignored and non-visual children are excluded.
    /// </summary>
    public IReadOnlyList<Rectangle> Children
    {
        get
        {
            ListChildren();
            return children;
        }
    }

    /// <summary>
    /// Sets the size and position of the children along one axis. Called for the horizontal axis first.
    /// </summary>
    public abstract void LayoutAxis(Axis axis);

    /// <summary>Returns the size that the group requests for its children, including padding.</summary>
    protected internal abstract RequestedSize Measure(Axis axis);

    public float Min(Axis axis) => Measure(axis).Min;
    public float Preferred(Axis axis) => Measure(axis).Preferred;
    public float Flexible(Axis axis) => Measure(axis).Flexible;

    private protected override void Arrange(Axis axis) => LayoutAxis(axis);

    private protected ReadOnlySpan<Rectangle> Placed
    {
        get
        {
            ListChildren();
            return CollectionsMarshal.AsSpan(children);
        }
    }

    /// <summary>
    /// Returns the distance from the left or upper edge to the start of the content. <paramref name="contentLength"/>
    /// includes the gaps between children.
    /// </summary>
    private protected float Start(Axis axis, float contentLength)
    {
        var anchor = Align.Anchor();
        var spare = Rectangle.Size[(int)axis] - Padding.Both(axis) - contentLength;
        return Padding.Start(axis) + spare * (axis == Axis.Horizontal ? anchor.X : 1 - anchor.Y);
    }

    /// <summary>
    /// Updates the list of children after the hierarchy has changed, and requests a new layout if the list is
    /// different.
    /// </summary>
    void ListChildren()
    {
        if (listedVersion == Layout.TreeVersion) return;

        listedVersion = Layout.TreeVersion;
        var count = 0;
        var hasChanged = false;
        foreach (var child in Object.ChildSpan)
        {
            if (!TakesPartInLayout(child)) continue;

            if (count == children.Count)
            {
                children.Add(child.Rectangle);
                hasChanged = true;
            }
            else if (children[count] != child.Rectangle)
            {
                children[count] = child.Rectangle;
                hasChanged = true;
            }
            count++;
        }
        if (!hasChanged && count == children.Count) return;

        children.RemoveRange(count, children.Count - count);
        Layout.Invalidate(Object);
    }

    static bool TakesPartInLayout(SceneObject child) =>
        child.ActiveSelf && !child.IsDestroyed && !child.Rectangle.IsNonVisual
        && child.Get<LayoutElement>() is not { Enabled: true, Ignored: true };

    internal override void OnTreeChanged()
    {
        base.OnTreeChanged();
        ListChildren();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Layout.ChildrenChanged();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Layout.ChildrenChanged();
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (LayoutGroup)source;
        Padding = other.Padding;
        Spacing = other.Spacing;
        Align = other.Align;
    }
}
