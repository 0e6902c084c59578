/// <summary>Scales down a popup or page if the available height is less than <see cref="minPopupHeight"/>.</summary>
public sealed class PopupScaler : ScreenAdapter
{
    public float minPopupHeight = 2000;
    /// <summary>The available space; defaults to this object.</summary>
    public Rectangle? popupContainerBounds;
    /// <summary>The object to scale; defaults to this object.</summary>
    public Rectangle? popupRoot;
    /// <summary>Whether to scale automatically. Otherwise, call <see cref="ApplyScaler"/>.</summary>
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

    /// <summary>
    /// Updates the scale. While the available space still has no height, the popup keeps its full size, because a scale
    /// of 0 would make it invisible.
    /// </summary>
    public void ApplyScaler()
    {
        var height = (popupContainerBounds ?? Rectangle).Size.Y;
        var scale = height > 0 ? Math.Min(height / minPopupHeight, 1) : 1;
        Root.LocalScale = new(scale, scale, 1);
    }
}
