/// <summary>
/// Makes a scroll view on a popup as high as what it scrolls, as far as the popup still fits on the screen with all else it holds.
/// </summary>
public sealed partial class FittedScroll : ScreenAdapter
{
    /// <summary>Of the scroll view. It lies on the popup's panel; this component is on its content.</summary>
    public LayoutElement view = null!;
    /// <summary>It never gets higher, however much room there is.</summary>
    public float mostHeight = float.PositiveInfinity;

    protected override void OnRectangleChanged() => Adapt();

    protected override void Adapt()
    {
        var panel = view.Rectangle.Parent!;
        var besides = panel.Size.Y - view.Rectangle.Size.Y + 2 * Look.Edge;
        view.PreferredHeight = Math.Min(Math.Min(Rectangle.Size.Y, mostHeight), panel.Parent!.Size.Y - besides);
    }
}
