using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Fits its object into the parent, as large as possible with a fixed aspect ratio. Has no effect while a layout group
/// places the object.
/// </summary>
public sealed class AspectFitter : LayoutController
{
    /// <summary>The width divided by the height.</summary>
    public float Ratio { get; set => Write(ref field, value); } = 1;

    private protected override Vector2 ObservedSize => Rectangle.Parent?.Size ?? Vector2.Zero;

    private protected override void Arrange(Axis axis)
    {
        // Set both the width and the height in the vertical pass, because the width also depends on the parent's
        // height, which is not known any earlier. The object's descendants are then laid out in another round.
        if (axis == Axis.Horizontal || !(Ratio > 0) || IsPlacedByGroup) return;

        var room = ObservedSize;
        var width = Math.Min(room.X, room.Y * Ratio);
        Rectangle.AnchorMin = Vector2.Zero;
        Rectangle.AnchorMax = Vector2.One;
        Rectangle.AnchoredPosition = Vector2.Zero;
        Rectangle.SetSize(Axis.Horizontal, width);
        Rectangle.SetSize(Axis.Vertical, width / Ratio);
    }

    protected internal override void CopyFrom(Component source) => Ratio = ((AspectFitter)source).Ratio;
}
