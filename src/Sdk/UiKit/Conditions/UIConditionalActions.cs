using System.Numerics;
using System.Runtime.CompilerServices;

/// <summary>
/// Changes to an element. Each check applies them if the conditions hold, and reverts them otherwise.
/// </summary>
public sealed class UIConditionalActions
{
    [Flags]
    public enum UIActionSelect { None = 0, Activate = 1, Position = 2, Resize = 4, All = 7 }

    sealed record InitValues(bool InitActiveState, Vector2 InitPosition, Vector2 InitSize);

    /// <summary>
    /// The original state of each element, recorded before any action changes it. All actions share these records;
    /// otherwise an action could mistake another action's changes for the original state.
    /// </summary>
    static readonly ConditionalWeakTable<SceneObject, InitValues> initValues = [];

    public UIActionSelect uiAction;
    public SceneObject? uiSceneObject;
    /// <summary>An offset that is added to the original position if the conditions hold.</summary>
    public Vector2 newPosition;
    /// <summary>An offset that is added to the original size if the conditions hold.</summary>
    public Vector2 newSize;

    internal void Apply(bool holds)
    {
        if (!uiSceneObject.Alive() || uiAction == UIActionSelect.None) return;

        var initial = initValues.GetValue(
            uiSceneObject, static o => new(o.ActiveSelf, o.Rectangle.AnchoredPosition, o.Rectangle.SizeDelta));
        if (uiAction.HasFlag(UIActionSelect.Activate))
        {
            uiSceneObject.SetActive(holds ? !initial.InitActiveState : initial.InitActiveState);
        }

        var rectangle = uiSceneObject.Rectangle;
        if (uiAction.HasFlag(UIActionSelect.Position))
        {
            var offset = holds ? newPosition : default;
            rectangle.AnchoredPosition = initial.InitPosition + offset;
        }
        if (uiAction.HasFlag(UIActionSelect.Resize))
        {
            var offset = holds ? newSize : default;
            rectangle.SizeDelta = initial.InitSize + offset;
        }
    }
}
