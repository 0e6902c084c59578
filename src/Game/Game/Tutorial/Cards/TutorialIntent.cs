namespace Zorvane.Scripts.Screens;

/// <summary>The intent for a screen with tutorial cards: which cards and buttons to show, and what to do when it closes.</summary>
/// <param name="ShowBasicPopupSequence">Whether to also show the general popups, which can appear on any screen.</param>
public sealed record TutorialIntent(
    string OpenSource, IReadOnlySet<string> TutorialCardKeys, TutorialCard.TutorialCardButtons ButtonsState, Action? OnClose,
    bool ShowBasicPopupSequence);
