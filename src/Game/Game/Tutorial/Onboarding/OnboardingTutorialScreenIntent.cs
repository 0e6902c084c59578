namespace Zorvane.Scripts.Screens;

/// <summary>The button that an overlay points at.</summary>
/// <param name="TargetKey">The tutorial that is marked as seen when the overlay opens.</param>
/// <param name="BottomArrow">Whether the arrow is above the target and points down. Otherwise it is below and points up.</param>
public sealed record OnboardingTutorialScreenIntent(Rectangle? TargetRectTransform, string TargetKey, bool BottomArrow);
