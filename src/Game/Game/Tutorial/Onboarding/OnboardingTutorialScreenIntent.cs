namespace Zorvane.Scripts.Screens;

/// <summary>The intent for an overlay that points at a button.</summary>
/// <param name="TargetKey">The key of the tutorial to mark as seen when the overlay opens.</param>
/// <param name="BottomArrow">
/// Whether the arrow is above the button and points down, instead of below it and pointing up.
/// </param>
public sealed record OnboardingTutorialScreenIntent(Rectangle? TargetRectTransform, string TargetKey, bool BottomArrow);
