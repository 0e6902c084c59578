namespace Zorvane.Engine;

/// <summary>Gives its object the size that its content prefers, along the chosen axes. In a group, the group decides.</summary>
public sealed class SizeFitter : LayoutController
{
    bool width, height;

    public bool Width { get => width; set => Write(ref width, value); }
    public bool Height { get => height; set => Write(ref height, value); }

    private protected override void Arrange(Axis axis)
    {
        if (!(axis == Axis.Horizontal ? width : height) || IsPlacedByGroup) return;
        var asked = AskedSize.Of(Rectangle, axis);
        if (!asked.IsOwn) Rectangle.SetSize(axis, asked.Preferred);
    }

    protected internal override void CopyFrom(Component source) =>
        (Width, Height) = (((SizeFitter)source).width, ((SizeFitter)source).height);
}
