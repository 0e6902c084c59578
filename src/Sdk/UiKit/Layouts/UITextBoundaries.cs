using System.Numerics;

/// <summary>Resizes its object to the size of a text plus padding, for use as a background.</summary>
public sealed class UITextBoundaries : Component
{
    public Rectangle? textRectTransform;
    public Vector2 padding;

    protected override void OnLateFrame()
    {
        if (textRectTransform is null) return;

        var size = textRectTransform.Size + padding;
        Rectangle.SetSize(Axis.Horizontal, size.X);
        Rectangle.SetSize(Axis.Vertical, size.Y);
    }
}
