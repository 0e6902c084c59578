/// <summary>Fits its object to the height of the screen's safe area.</summary>
public sealed class SafeAreaChecker : ScreenAdapter
{
    protected override void OnEnabled() => Adapt();

    protected override void Adapt()
    {
        var (safe, height) = (Screen.SafeArea, Canvas.Of(this)!.PixelArea.Height);
        (Rectangle.AnchorMin, Rectangle.AnchorMax) = (new(0, safe.Y / height), new(1, (safe.Y + safe.Height) / height));
        UIHelpers.RebuildLayout(Rectangle);
    }
}
