using System.Numerics;

/// <summary>Is as large as a text and some more, to lie behind it.</summary>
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
