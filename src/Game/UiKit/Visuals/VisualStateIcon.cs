namespace Zorvane.Scripts.Helpers.UIState;

public sealed class IconSettings : VisualSettings
{
    public Sprite? image;
}

/// <summary>Shows the sprite of a key in its own size.</summary>
public abstract class VisualStateIcon<T> : VisualState<T, IconSettings>
{
    public Image? image;

    protected override void UpdateSubStates(T state) { }

    protected override void UpdateVisuals(IconSettings settings)
    {
        image!.Sprite = settings.image;
        image.SetNativeSize();
    }
}
