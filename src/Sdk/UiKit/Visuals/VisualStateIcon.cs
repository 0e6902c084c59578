namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>The styles of the icons on buttons and tabs.</summary>
public enum IconStyleType { Default, Minimalist }

public sealed class IconSettings : VisualSettings
{
    public Sprite? image;
}

/// <summary>Displays the sprite for the current key at its native size.</summary>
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

/// <summary>An icon that takes its style from the remote config when it is first shown.</summary>
public sealed class VisualStateIconMinimalist : VisualStateIcon<IconStyleType>
{
    public static IconStyleType ConfiguredStyle =>
        SDK.RemoteConfig.GetString("icon_style") == "minimalist" ? IconStyleType.Minimalist : IconStyleType.Default;

    protected override void OnFirstFrame() => SetState(ConfiguredStyle);
}

/// <summary>Sets a button's pressed sprite according to the icon style in the remote config.</summary>
public class VisualStatePressedButtonMinimalist : VisualState<IconStyleType, IconSettings>
{
    public Button? button;

    protected override void OnFirstFrame() => SetState(VisualStateIconMinimalist.ConfiguredStyle);

    protected override void UpdateSubStates(IconStyleType state) { }
    protected override void UpdateVisuals(IconSettings settings) => button!.Sprites = new(Pressed: settings.image);
}
