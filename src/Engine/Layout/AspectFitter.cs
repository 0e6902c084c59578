using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Makes its object the largest rectangle of one shape inside the parent. In a group, the group decides.</summary>
public sealed class AspectFitter : LayoutController
{
    float ratio = 1;

    /// <summary>Width by height.</summary>
    public float Ratio { get => ratio; set => Write(ref ratio, value); }

    private protected override Vector2 Basis => Rectangle.Parent?.Size ?? Vector2.Zero;

    private protected override void Arrange(Axis axis)
    {
        // The width follows from the parent's height too, which is known only now; what lies below is laid out in another round.
        if (axis == Axis.Horizontal || !(ratio > 0) || IsPlacedByGroup) return;
        var room = Basis;
        var width = Math.Min(room.X, room.Y * ratio);
        (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.AnchoredPosition) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        Rectangle.SetSize(Axis.Horizontal, width);
        Rectangle.SetSize(Axis.Vertical, width / ratio);
    }

    protected internal override void CopyFrom(Component source) => Ratio = ((AspectFitter)source).ratio;
}
