/// <summary>Adjusts a popup's height to the number of rows.</summary>
public sealed class PopupContentFlexibility : Component
{
    /// <summary>The popup's height without any rows.</summary>
    public float resizeableRectBaseHeight;
    public Rectangle? resizeableRect;
    public VerticalLayoutGroupExtended? layoutGroupExtended;

    protected override void OnEnabled() => layoutGroupExtended!.OnCountActiveChildren += Resize;
    protected override void OnDisabled() => layoutGroupExtended!.OnCountActiveChildren -= Resize;

    void Resize(int rows, float height)
    {
        layoutGroupExtended!.Rectangle.SetSize(Axis.Vertical, rows * height);
        resizeableRect!.SetSize(Axis.Vertical, rows * height + resizeableRectBaseHeight);
    }
}
