/// <summary>
/// Makes a popup's scroll view as tall as its content, but not so tall that the popup leaves the screen.
/// </summary>
public sealed partial class FittedScroll : ScreenAdapter
{
    /// <summary>
    /// The layout element of the scroll view, which is a child of the popup's panel. This component is on the content.
    /// </summary>
    public LayoutElement view = null!;
    /// <summary>The maximum height, even if more space is available.</summary>
    public float maxHeight = float.PositiveInfinity;

    protected override void OnRectangleChanged() => Adapt();

    protected override void Adapt()
    {
        var panel = view.Rectangle.Parent!;
        var otherHeight = panel.Size.Y - view.Rectangle.Size.Y + 2 * Look.Edge;
        var availableHeight = panel.Parent!.Size.Y - otherHeight;
        var wantedHeight = Math.Min(Rectangle.Size.Y, maxHeight);
        view.PreferredHeight = Math.Min(wantedHeight, availableHeight);
    }
}
