namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>The styles that the signs on buttons come in.</summary>
public enum IconStyleType { Default, Minimalist }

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

/// <summary>A sign in the style that remote configuration names when it is first seen.</summary>
public sealed class VisualStateIconMinimalist : VisualStateIcon<IconStyleType>
{
    public static IconStyleType Named =>
        SDK.RemoteConfig.GetString("icon_style") == "minimalist" ? IconStyleType.Minimalist : IconStyleType.Default;

    protected override void OnFirstFrame() => SetState(Named);
}

/// <summary>A button whose pressed sprite has the configured style.</summary>
public class VisualStatePressedButtonMinimalist : VisualState<IconStyleType, IconSettings>
{
    public Button? button;

    protected override void OnFirstFrame() => SetState(VisualStateIconMinimalist.Named);

    protected override void UpdateSubStates(IconStyleType state) { }
    protected override void UpdateVisuals(IconSettings settings) => button!.Sprites = new(Pressed: settings.image);
}
