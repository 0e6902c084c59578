using System.Numerics;

/// <summary>
/// A hint shown until the next press: a hand taps one element after another while a speech bubble explains them.
/// </summary>
public partial class TooltipTutorial : Component
{
    public TooltipTutorialAnimation? animation;
    public Rectangle? hand;
    public Rectangle? tooltip;
    public Rectangle? tooltipBody;
    public Rectangle? boundsArea;
    public UIStateBool tutorialIsActiveUIState = new();

    Vector2 initialTooltipPosition;

    protected override void OnEnabled()
    {
        initialTooltipPosition = tooltip!.AnchoredPosition;
        SetActiveState(false);
    }

    protected override void OnFrame()
    {
        if (Pointer.Down) SetActiveState(false);
    }

    public void ShowTutorial(TooltipTutorialData data)
    {
        SetActiveState(true);
        foreach (var step in data.Steps) animation!.AddAnimationStep(step.TargetRectTransform, step.LocalizationKey);
    }

    public void SetActiveState(bool active) => tutorialIsActiveUIState.SetState(active);

    public void SetPixelPosition(float x, float y)
    {
        var position = ConvertPixelToWorld(x, y);
        SetWorldPosition(position.X, position.Y);
    }

    public void SetWorldPosition(float x, float y)
    {
        hand!.WorldPosition = new(x, y, 0);
        UIHelpers.ClampTransformXToBounds(tooltip!, boundsArea!, tooltipBody!, hand, initialTooltipPosition);
    }

    public Vector2 ConvertPixelToWorld(float x, float y) =>
        new Vector2(x, y) * Canvas.Of(this)!.Root.Rectangle.LocalScale.Y;
}
