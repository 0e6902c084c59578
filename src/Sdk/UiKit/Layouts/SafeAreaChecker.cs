/// <summary>Fits its object to the height of the screen's safe area.</summary>
public sealed class SafeAreaChecker : ScreenAdapter
{
    protected override void OnEnabled() => Adapt();

    protected override void Adapt()
    {
        var safe = Screen.SafeArea;
        var height = Canvas.Of(this)!.PixelArea.Height;
        Rectangle.AnchorMin = new(0, safe.Y / height);
        Rectangle.AnchorMax = new(1, (safe.Y + safe.Height) / height);
        UIHelpers.RebuildLayout(Rectangle);
    }
}
