namespace Zorvane.Scripts.Screens;

/// <summary>Which tutorial cards a screen shows, with which buttons, and what follows.</summary>
/// <param name="ShowBasicPopupSequence">Whether to show the popups that can appear at every launch.</param>
public sealed record TutorialIntent(
    string OpenSource, IReadOnlySet<string> TutorialCardKeys, TutorialCard.TutorialCardButtons ButtonsState, Action? OnClose,
    bool ShowBasicPopupSequence);
