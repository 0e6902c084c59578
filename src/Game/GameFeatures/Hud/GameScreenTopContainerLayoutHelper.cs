namespace Zorvane.Scripts.Game;

/// <summary>Sets the height of a layout element, depending on whether the observed object is active.</summary>
public sealed class GameScreenTopContainerLayoutHelper : Component
{
    public SceneObject sceneObjectObserving = null!;
    /// <summary>Defaults to the layout element on the same object.</summary>
    public LayoutElement? layoutElement;
    public int whenActiveHeight = 1400;
    public int whenDisabledHeight = 1980;

    protected override void OnCreated() => layoutElement ??= Get<LayoutElement>();

    protected override void OnLateFrame() =>
        layoutElement!.PreferredHeight = sceneObjectObserving.ActiveSelf ? whenActiveHeight : whenDisabledHeight;
}
