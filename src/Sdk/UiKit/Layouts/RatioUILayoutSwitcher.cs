/// <summary>Switches between a layout for short screens and one for long screens.</summary>
public sealed class RatioUILayoutSwitcher : ScreenAdapter
{
    /// <summary>The aspect ratio (width / height) above which the layout for short screens is used.</summary>
    public float ratioThreshold = 0.55f;
    /// <summary>The rectangle to measure; defaults to this object's own.</summary>
    public Rectangle? targetRatioRectTransform;
    public UIStateBool shortRatioLayout = new();

    protected override void Adapt()
    {
        var size = (targetRatioRectTransform ?? Rectangle).Size;
        shortRatioLayout.SetState(ratioThreshold < size.X / size.Y);
    }
}
