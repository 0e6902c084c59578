namespace Zorvane.Engine;

/// <summary>Says how much room its object takes in a layout. What is -1 is left to the text, image or group on the object.</summary>
public sealed class LayoutElement : Component
{
    float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;
    bool ignored;

    public float MinWidth { get => minWidth; set => Write(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Write(ref minHeight, value); }
    public float PreferredWidth { get => preferredWidth; set => Write(ref preferredWidth, value); }
    public float PreferredHeight { get => preferredHeight; set => Write(ref preferredHeight, value); }
    public float FlexibleWidth { get => flexibleWidth; set => Write(ref flexibleWidth, value); }
    public float FlexibleHeight { get => flexibleHeight; set => Write(ref flexibleHeight, value); }

    /// <summary>The group above leaves the object out and lets it lie where it is.</summary>
    public bool Ignored
    {
        get => ignored;
        set
        {
            if (ignored == value) return;
            ignored = value;
            Layout.ChildrenChanged();
        }
    }

    internal AskedSize Along(Axis axis) => axis == Axis.Horizontal
        ? new(minWidth, preferredWidth, flexibleWidth)
        : new(minHeight, preferredHeight, flexibleHeight);

    protected internal override void OnEnabled() => Switched();
    protected internal override void OnDisabled() => Switched();

    void Switched()
    {
        if (ignored) Layout.ChildrenChanged();
        else Layout.Invalidate(Object);
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (LayoutElement)source;
        (MinWidth, MinHeight, PreferredWidth, PreferredHeight) = (other.minWidth, other.minHeight, other.preferredWidth, other.preferredHeight);
        (FlexibleWidth, FlexibleHeight, Ignored) = (other.flexibleWidth, other.flexibleHeight, other.ignored);
    }

    void Write(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        Layout.Invalidate(Object);
    }
}
