/*
 * Switches a tapping-hand hint on and off and passes its steps to TooltipTutorialAnimation, which
 * does the movement. ShowTutorial activates the shared state and then rebuilds the sequence; the
 * next press deactivates it. The hand can also be placed directly, in world units or in pixels
 * scaled by the root canvas.
 */
using System.Numerics;

/// <summary>
/// A hint shown until the next press: a hand taps one element after another while a speech bubble explains them.
/// </summary>
public partial class TooltipTutorial : Component
{
    public TooltipTutorialAnimation animation = null!;
    public Rectangle hand = null!;
    public Rectangle tooltip = null!;
    public UIStateBool tutorialIsActiveUIState = new();

    protected override void OnEnabled() => SetActiveState(false);

    protected override void OnFrame()
    {
        if (Pointer.Down) SetActiveState(false);
    }

    public void ShowTutorial(TooltipTutorialData data)
    {
        SetActiveState(true);
        // Without this, the new steps would be appended to the sequence of the previous hint.
        animation.Clear();
        foreach (var step in data.Steps) animation.AddAnimationStep(step.TargetRectTransform, step.LocalizationKey);
    }

    public void SetActiveState(bool active) => tutorialIsActiveUIState.SetState(active);

    public void SetPixelPosition(float x, float y)
    {
        var position = ConvertPixelToWorld(x, y);
        SetWorldPosition(position.X, position.Y);
    }

    public void SetWorldPosition(float x, float y)
    {
        hand.WorldPosition = new(x, y, 0);
        // The bubble is placed relative to the hand, so it has to follow here.
        animation.KeepInside();
    }

    public Vector2 ConvertPixelToWorld(float x, float y) =>
        new Vector2(x, y) * Canvas.Of(this)!.Root.Rectangle.LocalScale.Y;
}
