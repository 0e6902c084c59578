namespace Zorvane.Scripts.Game;

/// <summary>Gives an area above the board one height while something is shown, and another one while it is not.</summary>
public sealed class GameScreenTopContainerLayoutHelper : Component
{
    public SceneObject sceneObjectObserving = null!;
    /// <summary>The one on the same object when empty.</summary>
    public LayoutElement? layoutElement;
    public int whenActiveHeight = 1400, whenDisabledHeight = 1980;

    protected override void OnCreated() => layoutElement ??= Get<LayoutElement>();

    protected override void OnLateFrame() =>
        layoutElement!.PreferredHeight = sceneObjectObserving.ActiveSelf ? whenActiveHeight : whenDisabledHeight;
}
