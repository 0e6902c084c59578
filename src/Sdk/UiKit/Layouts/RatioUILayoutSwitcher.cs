/// <summary>Has one layout for short screens and one for long ones.</summary>
public sealed class RatioUILayoutSwitcher : ScreenAdapter
{
    /// <summary>A rectangle with more width to its height is short.</summary>
    public float ratioThreshold = 0.55f;
    /// <summary>The own one when empty.</summary>
    public Rectangle? targetRatioRectTransform;
    public UIStateBool shortRatioLayout = new();

    protected override void Adapt()
    {
        var size = (targetRatioRectTransform ?? Rectangle).Size;
        shortRatioLayout.SetState(ratioThreshold < size.X / size.Y);
    }
}
