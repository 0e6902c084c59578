namespace Zorvane.Scripts.Screens;

/// <summary>At what an overlay points.</summary>
/// <param name="TargetKey">What has been explained then.</param>
/// <param name="BottomArrow">The arrow stands above the target and points down; otherwise it comes from below.</param>
public sealed record OnboardingTutorialScreenIntent(Rectangle? TargetRectTransform, string TargetKey, bool BottomArrow);
