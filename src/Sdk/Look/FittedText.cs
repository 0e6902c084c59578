namespace Zorvane.Scripts;

/// <summary>
/// Shrinks a text if it is too wide for its space, and wraps it if it would become too small. The preferred width
/// remains that of the text at full size.
/// </summary>
[Requires(typeof(TextLabel))]
public sealed class FittedText : Component, ILayoutSize
{
    /// <summary>The font size to use if there is enough space.</summary>
    public float Size;

    string? fittedText;

    TextLabel Label => field ??= Get<TextLabel>()!;

    public float Min(Axis axis) => -1;
    public float Preferred(Axis axis) => axis == Axis.Horizontal ? Label.Preferred(axis) * Size / Label.Size : -1;
    public float Flexible(Axis axis) => -1;

    protected override void OnRectangleChanged() => Fit();

    /// <summary>Fits the text again if it has changed.</summary>
    protected override void OnLateFrame()
    {
        if (!ReferenceEquals(fittedText, Label.Text)) Fit();
    }

    void Fit()
    {
        fittedText = Label.Text;
        var availableWidth = Rectangle.Size.X;
        var textWidth = Preferred(Axis.Horizontal);
        var size = textWidth > availableWidth + 1 ? Size * availableWidth / textWidth : Size;

        Label.Size = Math.Max(Look.Small, size);
        Label.Wrap = size < Look.Small;
    }
}
