namespace Zorvane.Engine;

/// <summary>
/// Overrides the size that its object requests from the layout. If a value is -1, the value requested by the object's
/// other components applies.
/// </summary>
public sealed class LayoutElement : Component
{
    public float MinWidth { get; set => Write(ref field, value); } = -1;
    public float MinHeight { get; set => Write(ref field, value); } = -1;
    public float PreferredWidth { get; set => Write(ref field, value); } = -1;
    public float PreferredHeight { get; set => Write(ref field, value); } = -1;
    public float FlexibleWidth { get; set => Write(ref field, value); } = -1;
    public float FlexibleHeight { get; set => Write(ref field, value); } = -1;

    /// <summary>Whether the parent's layout group ignores the object and leaves it where it is.</summary>
    public bool Ignored { get; set { if (Replace(ref field, value)) Layout.ChildrenChanged(); } }

    internal RequestedSize GetRequestedSize(Axis axis) => axis == Axis.Horizontal
        ? new(MinWidth, PreferredWidth, FlexibleWidth)
        : new(MinHeight, PreferredHeight, FlexibleHeight);

    protected internal override void OnEnabled() => OnEnabledChanged();
    protected internal override void OnDisabled() => OnEnabledChanged();

    void OnEnabledChanged()
    {
        if (Ignored) Layout.ChildrenChanged();
        else Layout.Invalidate(Object);
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (LayoutElement)source;
        MinWidth = other.MinWidth;
        PreferredWidth = other.PreferredWidth;
        FlexibleWidth = other.FlexibleWidth;
        MinHeight = other.MinHeight;
        PreferredHeight = other.PreferredHeight;
        FlexibleHeight = other.FlexibleHeight;
        Ignored = other.Ignored;
    }

    void Write(ref float field, float value)
    {
        if (Replace(ref field, value)) Layout.Invalidate(Object);
    }
}
