using System.Numerics;

/// <summary>A hint that the player sees until the next press: a hand goes from thing to thing and taps them, a bubble says why.</summary>
public partial class TooltipTutorial : Component
{
    public TooltipTutorialAnimation? animation;
    public Rectangle? hand, tooltip, tooltipBody, boundsArea;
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
}
