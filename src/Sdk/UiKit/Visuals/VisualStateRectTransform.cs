namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>
/// The lobby's navigation: <c>New</c> if the remote config makes the journey its default tab, otherwise <c>Old</c>.
/// </summary>
public enum NavigationType { Old, New }

/// <summary>Whether the journey's pages show the game's logo.</summary>
public enum NavigationLogoType { NoLogo, Logo }

public sealed class RectTransformSettings : VisualSettings
{
    public RectTransformData rectData = new();
}

/// <summary>Positions a rectangle according to a key.</summary>
public abstract class VisualStateRectTransform<T> : VisualState<T, RectTransformSettings>
{
    public Rectangle? rectTransform;

    public Rectangle RectTransform => rectTransform!;

    protected override void UpdateSubStates(T state) { }
    protected override void UpdateVisuals(RectTransformSettings settings) =>
        settings.rectData.PushToTransform(RectTransform);
}

public class VisualStateRectTransformNavigation : VisualStateRectTransform<NavigationType>
{
    public void SetStateOld() => SetState(NavigationType.Old);
    public void SetStateNew() => SetState(NavigationType.New);
}

public class VisualStateRectTransformNavigationLogo : VisualStateRectTransform<NavigationLogoType>
{
    public void SetStateNoLogo() => SetState(NavigationLogoType.NoLogo);
    public void SetStateLogo() => SetState(NavigationLogoType.Logo);
}

/// <summary>Makes room for a timer on a button while this component is enabled.</summary>
public class TimerButtonHelper : VisualStateRectTransform<Bool>
{
    public void SetTimerOn() => SetState(Bool.True);
    public void SetTimerOff() => SetState(Bool.False);

    protected override void OnEnabled() => SetTimerOn();
    protected override void OnDisabled() => SetTimerOff();
}
