/// <summary>Scales down a popup or page if there is less height than it needs.</summary>
public sealed class PopupScaler : ScreenAdapter
{
    public float minPopupHeight = 2000;
    /// <summary>The available space, and the object to scale. Both default to this object, which fills the screen.</summary>
    public Rectangle? popupContainerBounds, popupRoot;
    /// <summary>Whether to scale automatically; otherwise only <see cref="ApplyScaler"/> does.</summary>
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

    /// <summary>Uses the full size while the container has no height yet, as the popup would be invisible otherwise.</summary>
    public void ApplyScaler()
    {
        var height = (popupContainerBounds ?? Rectangle).Size.Y;
        var scale = height > 0 ? Math.Min(height / minPopupHeight, 1) : 1;
        Root.LocalScale = new(scale, scale, 1);
    }
}
