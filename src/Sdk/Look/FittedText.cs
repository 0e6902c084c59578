namespace Zorvane.Scripts;

/// <summary>
/// Writes its text smaller where there is no room for the words, and on several lines where that does not help. It still asks for all the
/// room they want.
/// </summary>
[Requires(typeof(TextLabel))]
public sealed class FittedText : Component, ILayoutSize
{
    /// <summary>The size of the type where there is room.</summary>
    public float Size;

    string? fitted;

    TextLabel Label => field ??= Get<TextLabel>()!;

    public float Min(Axis axis) => -1;
    public float Preferred(Axis axis) => axis == Axis.Horizontal ? Label.Preferred(axis) * Size / Label.Size : -1;
    public float Flexible(Axis axis) => -1;

    protected override void OnRectangleChanged() => Fit();

    /// <summary>Other words may get the same room.</summary>
    protected override void OnLateFrame()
    {
        if (!ReferenceEquals(fitted, Label.Text)) Fit();
    }

    void Fit()
    {
        fitted = Label.Text;
        var (room, words) = (Rectangle.Size.X, Preferred(Axis.Horizontal));
        var size = words > room + 1 ? Size * room / words : Size;
        (Label.Size, Label.Wrap) = (Math.Max(Look.Small, size), size < Look.Small);
    }
}
