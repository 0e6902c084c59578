/// <summary>Makes a popup or a page smaller where it has less than its full height.</summary>
public sealed class PopupScaler : ScreenAdapter
{
    public float minPopupHeight = 2000;
    /// <summary>The room, and what has to fit into it. The scaler's own object, which fills the screen, when empty.</summary>
    public Rectangle? popupContainerBounds, popupRoot;
    /// <summary>Otherwise only on demand.</summary>
    public bool applyScalerOnEnable = true;

    Rectangle Root => popupRoot ?? Rectangle;

    protected override void OnEnabled() => Adapt();
    protected override void OnRectangleChanged() => Adapt();

    protected override void OnDisabled()
    {
        if (applyScalerOnEnable) Root.LocalScale = new(1);
    }

    protected override void Adapt()
    {
        if (applyScalerOnEnable && IsActiveAndEnabled) ApplyScaler();
    }

    /// <summary>A container without any height yet does not hide the popup.</summary>
    public void ApplyScaler()
    {
        var height = (popupContainerBounds ?? Rectangle).Size.Y;
        var scale = height > 0 ? Math.Min(height / minPopupHeight, 1) : 1;
        Root.LocalScale = new(scale, scale, 1);
    }
}
