using System.Numerics;
using System.Runtime.CompilerServices;

/// <summary>Changes to an element that apply while the conditions hold. Otherwise it has the values from the template.</summary>
public sealed class UIConditionalActions
{
    [Flags]
    public enum UIActionSelect { None = 0, Activate = 1, Position = 2, Resize = 4, All = 7 }

    sealed record InitValues(bool InitActiveState, Vector2 InitPosition, Vector2 InitSize);

    /// <summary>
    /// The original values of each element. All actions share them, so that none mistakes the changes made by another for the original.
    /// </summary>
    static readonly ConditionalWeakTable<SceneObject, InitValues> initValues = [];

    public UIActionSelect uiAction;
    public SceneObject? uiSceneObject;
    /// <summary>Added to the original position and size.</summary>
    public Vector2 newPosition, newSize;

    internal void Apply(bool holds)
    {
        if (!uiSceneObject.Alive() || uiAction == UIActionSelect.None) return;
        var rectangle = uiSceneObject.Rectangle;
        var initial = initValues.GetValue(
            uiSceneObject, static o => new(o.ActiveSelf, o.Rectangle.AnchoredPosition, o.Rectangle.SizeDelta));
        if (uiAction.HasFlag(UIActionSelect.Activate)) uiSceneObject.SetActive(initial.InitActiveState ^ holds);
        if (uiAction.HasFlag(UIActionSelect.Position)) rectangle.AnchoredPosition = initial.InitPosition + (holds ? newPosition : default);
        if (uiAction.HasFlag(UIActionSelect.Resize)) rectangle.SizeDelta = initial.InitSize + (holds ? newSize : default);
    }
}
