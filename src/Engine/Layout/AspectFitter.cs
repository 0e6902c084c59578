using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Makes its object the largest rectangle of one shape inside the parent. In a group, the group decides.</summary>
public sealed class AspectFitter : LayoutController
{
    /// <summary>Width by height.</summary>
    public float Ratio { get; set => Write(ref field, value); } = 1;

    private protected override Vector2 Basis => Rectangle.Parent?.Size ?? Vector2.Zero;

    private protected override void Arrange(Axis axis)
    {
        // The width follows from the parent's height too, which is known only now; what lies below is laid out in another round.
        if (axis == Axis.Horizontal || !(Ratio > 0) || IsPlacedByGroup) return;
        var room = Basis;
        var width = Math.Min(room.X, room.Y * Ratio);
        (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.AnchoredPosition) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        Rectangle.SetSize(Axis.Horizontal, width);
        Rectangle.SetSize(Axis.Vertical, width / Ratio);
    }

    protected internal override void CopyFrom(Component source) => Ratio = ((AspectFitter)source).Ratio;
}
