/// <summary>
/// Makes a scroll view on a popup as high as its content, as long as the whole popup fits on the screen.
/// </summary>
public sealed partial class FittedScroll : ScreenAdapter
{
    /// <summary>The layout element of the scroll view, a child of the popup's panel. This component is on the scrolled content.</summary>
    public LayoutElement view = null!;
    /// <summary>The maximum height, however much space there is.</summary>
    public float maxHeight = float.PositiveInfinity;

    protected override void OnRectangleChanged() => Adapt();

    protected override void Adapt()
    {
        var panel = view.Rectangle.Parent!;
        var besides = panel.Size.Y - view.Rectangle.Size.Y + 2 * Look.Edge;
        view.PreferredHeight = Math.Min(Math.Min(Rectangle.Size.Y, maxHeight), panel.Parent!.Size.Y - besides);
    }
}
