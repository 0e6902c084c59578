namespace Zorvane.Scripts;

/// <summary>Writes its text smaller where there is no room for the words. It still asks for all the room they want.</summary>
[Requires(typeof(TextLabel))]
public sealed class FittedText : Component, ILayoutSize
{
    /// <summary>The size of the type where there is room.</summary>
    public float Size;

    TextLabel Label => field ??= Get<TextLabel>()!;

    public float Min(Axis axis) => -1;
    public float Preferred(Axis axis) => axis == Axis.Horizontal ? Label.Preferred(axis) * Size / Label.Size : -1;
    public float Flexible(Axis axis) => -1;

    protected override void OnRectangleChanged()
    {
        var (room, words) = (Rectangle.Size.X, Preferred(Axis.Horizontal));
        Label.Size = words > room + 1 ? Math.Max(Look.Small, Size * room / words) : Size;
    }
}
