/// <summary>Makes a popup smaller where it has less than its full height.</summary>
public sealed class PopupScaler : ScreenAdapter
{
    public float minPopupHeight = 2000;
    /// <summary>The room for the popup.</summary>
    public Rectangle? popupContainerBounds;
    public Rectangle? popupRoot;
    /// <summary>Otherwise only on demand.</summary>
    public bool applyScalerOnEnable = true;

    protected override void OnEnabled() => Adapt();

    protected override void OnDisabled()
    {
        if (applyScalerOnEnable) popupRoot!.LocalScale = new(1);
    }

    protected override void Adapt()
    {
        if (applyScalerOnEnable && IsActiveAndEnabled) ApplyScaler();
    }

    /// <summary>A container without any height yet does not hide the popup.</summary>
    public void ApplyScaler()
    {
        var height = popupContainerBounds!.Size.Y;
        var scale = height > 0 ? Math.Min(height / minPopupHeight, 1) : 1;
        popupRoot!.LocalScale = new(scale, scale, 1);
    }
}
