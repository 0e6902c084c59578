namespace Zorvane.Engine;

/// <summary>
/// Resizes its object to the object's preferred size along the chosen axes. Has no effect while a layout group places
/// the object.
/// </summary>
public sealed class SizeFitter : LayoutController
{
    public bool Width { get; set => Write(ref field, value); }
    public bool Height { get; set => Write(ref field, value); }

    private protected override void Arrange(Axis axis)
    {
        if (!(axis == Axis.Horizontal ? Width : Height) || IsPlacedByGroup) return;
        var requested = RequestedSize.Of(Rectangle, axis);
        if (!requested.IsCurrentSize) Rectangle.SetSize(axis, requested.Preferred);
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (SizeFitter)source;
        Width = other.Width;
        Height = other.Height;
    }
}
